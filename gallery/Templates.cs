using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Testing;
using Moonforge.Engine.Values;

namespace Moonforge.Gallery;

/// <summary>Pictures of templates, alive and a second old, so that what moves has begun to.</summary>
internal static class Templates
{
    private const float Margin = 30;

    public static void Draw(string name)
    {
        if (Picture(name) is { } picture)
            Studio.Save(picture, name);
        TellEmptyFields(name);
    }

    public static void DrawSheet(string filter)
    {
        var pictures = TemplateLibrary.Names.Where(name => name.Contains(filter, StringComparison.OrdinalIgnoreCase))
            .Select(name => (name, picture: Picture(name))).Where(entry => entry.picture != null).ToList();
        var sheet = new Sheet(new(360, 640), columns: 6);
        foreach (var (name, picture) in pictures)
            sheet.Add(name, new Vector2(picture!.Width, picture.Height)).Texture = picture;
        sheet.Save("templates" + filter);
    }

    /// <summary>
    /// Twelve pictures in a row, so that a movement can be judged. A tap comes down before the second one and ends before
    /// the fifth.
    /// </summary>
    public static void DrawFilm(string name, double seconds, bool isTapped = false)
    {
        if (Open(name) is not { } copy)
            return;
        var finger = new SimulatedPlayer(_ => { });
        if (isTapped)
            Studio.RunFrames(60);
        SaveFilm(name, seconds, i =>
        {
            if (isTapped && i == 1)
                finger.Press(copy.Name, frames: 0);
            if (isTapped && i == 4)
                finger.Release();
            return Picture(copy);
        });
    }

    public static void SaveFilm(string name, double seconds, Func<int, RenderTexture> take)
    {
        const int count = 12;
        var pictures = new List<RenderTexture>();
        for (var i = 0; i < count; i++)
        {
            pictures.Add(take(i));
            Studio.RunFrames((int)Math.Round(seconds / count * 60));
        }
        var sheet = new Sheet(new(360, 640), columns: 6);
        for (var i = 0; i < count; i++)
            sheet.Add($"{seconds * i / count:0.00} s", new Vector2(pictures[i].Width, pictures[i].Height)).Texture = pictures[i];
        sheet.Save(name + "Film");
    }

    /// <summary>Fields for parts that found none: often a misspelt name.</summary>
    private static void TellEmptyFields(string name)
    {
        foreach (var component in TemplateLibrary.Find(name)?.GetComponentsBelow<Component>(includeInactive: true) ?? [])
        {
            var empty = component.GetType().GetFields()
                .Where(field => field.FieldType == typeof(SceneObject) || field.FieldType.IsSubclassOf(typeof(Component)))
                .Where(field => !field.IsStatic && field.GetValue(component) == null)
                .Select(field => field.Name).ToList();
            if (empty.Count > 0)
                Console.WriteLine($"  {component} has no {string.Join(", ", empty)}");
        }
    }

    private static RenderTexture? Picture(string name)
    {
        if (Open(name) is not { } copy)
            return null;
        Studio.RunFrames(60);
        return Picture(copy);
    }

    private static SceneObject? Open(string name)
    {
        var sample = Path.Combine("gallery", "samples", name + ".xml");
        var template = File.Exists(sample) ? TemplateLibrary.Read(sample, File.ReadAllText(sample)) : TemplateLibrary.Find(name);
        if (template == null)
        {
            Log.Error($"There is no template {name}.");
            return null;
        }
        var copy = template.Copy(Studio.OpenScene());
        copy.Name = name;
        Studio.RunFrames(1);
        return copy;
    }

    /// <summary>What fills the window with the whole window, and a smaller thing with a little room around it.</summary>
    private static RenderTexture Picture(SceneObject copy)
    {
        if (copy.AnchorMin != copy.AnchorMax)
            return PictureMaker.OfWindow();
        var middle = copy.ToWorld(copy.LocalRect.Center);
        var size = copy.Size + new Vector2(2 * Margin);
        return PictureMaker.Of([copy.Parent!], new Rect(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y));
    }
}
