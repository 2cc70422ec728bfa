using System.Collections;
using System.Globalization;
using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Assets;

/// <summary>Turns the text of an attribute into a value. A text that doesn't fit is a <see cref="FormatException"/>.</summary>
internal static class DataValues
{
    private static readonly Dictionary<Type, Func<string, object?>> s_readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text switch { "true" => true, "false" => false, _ => null },
        [typeof(int)] = text => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null,
        [typeof(float)] = text => ReadNumber(text) is { } number ? (float)number : null,
        [typeof(double)] = text => ReadNumber(text),
        [typeof(Vector2)] = text => ReadNumbers(text) switch { [var x] => new Vector2(x), [var x, var y] => new Vector2(x, y), _ => null },
        [typeof(Edges)] = text => Edges.TryParse(text, out var edges) ? edges : null,
        [typeof(Color)] = text => Color.TryParse(text, out var color) ? color : null,
        [typeof(Sprite)] = SpriteLibrary.Find,
        [typeof(AudioClip)] = SoundLibrary.Find,
        [typeof(AnimatorTable)] = AnimationLibrary.Find,
    };

    /// <summary>Reads one value. An empty text is nothing, where nothing is possible.</summary>
    public static object? Read(Type type, string text)
    {
        if (Nullable.GetUnderlyingType(type) is { } plain)
            return text == "" ? null : Read(plain, text);
        if (type.IsEnum)
            return ReadEnum(type, text);
        if (!s_readers.TryGetValue(type, out var read))
            throw new FormatException($"{type.Name} can't be written in a template.");
        if (text == "" && !type.IsValueType && type != typeof(string))
            return null;
        return read(text) ?? throw new FormatException($"\"{text}\" is no {type.Name}.");
    }

    /// <summary>Reads a value, or a list or array of them with commas between.</summary>
    internal static object? ReadAll(Type type, string text, Func<Type, string, object?> read)
    {
        if (ItemTypeOf(type) is not { } itemType)
            return read(type, text);
        var items = text == "" ? [] : text.Split(',', StringSplitOptions.TrimEntries);
        var list = type.IsArray ? Array.CreateInstance(itemType, items.Length) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < items.Length; i++)
        {
            if (type.IsArray)
                list[i] = read(itemType, items[i]);
            else
                list.Add(read(itemType, items[i]));
        }
        return list;
    }

    /// <summary>What a list or an array holds; null for other types.</summary>
    internal static Type? ItemTypeOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    private static double? ReadNumber(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : null;

    private static float[]? ReadNumbers(string text)
    {
        var numbers = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), ReadNumber);
        return numbers.Contains(null) ? null : Array.ConvertAll(numbers, number => (float)number!);
    }

    private static object ReadEnum(Type type, string text)
    {
        // Numbers would pass as members too, so only names count.
        var name = Array.Find(Enum.GetNames(type), name => name.Equals(text, StringComparison.OrdinalIgnoreCase));
        return name != null
            ? Enum.Parse(type, name)
            : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames(type))}.");
    }
}
