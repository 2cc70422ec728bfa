using System.Globalization;
using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Animation;

/// <summary>Makes a state table from the elements of its file. What makes no sense there is noted with its place.</summary>
internal sealed class AnimatorTableReader
{
    /// <summary>In seconds; shorter states would keep a frame busy.</summary>
    private const float ShortestLength = 0.001f;

    private readonly DataErrors _errors = new();
    private readonly List<AnimatorParameter> _parameters = [];
    private readonly List<AnimatorState> _states = [];
    private readonly List<AnimatorExit> _exits = [];

    public AnimatorTableReader(DataNode root, string name)
    {
        Check(root, "animator", ["triggers", "bools", "integers"]);
        ReadParameters(root["triggers"], AnimatorParameterType.Trigger);
        ReadParameters(root["bools"], AnimatorParameterType.Bool);
        ReadParameters(root["integers"], AnimatorParameterType.Integer);
        foreach (var node in root.Children)
        {
            if (node.Name == "go")
                ReadExit(node, _exits);
            else
                ReadState(node);
        }
        foreach (var node in root.Children)
            CheckTargets(node);
        if (_states.Count == 0)
            _errors.Add(root.Place, "There is no state.");
        else
            Table = new AnimatorTable(name, _parameters, _states, _exits);
    }

    /// <summary>None when the file has no state.</summary>
    public AnimatorTable? Table { get; }

    public IEnumerable<string> Errors => _errors.All;

    private void ReadParameters(string? names, AnimatorParameterType type)
    {
        foreach (var name in names?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
            _parameters.Add(new AnimatorParameter(name, type));
    }

    private void ReadState(DataNode node)
    {
        Check(node, "state", ["name", "length", "loops", "next", "like", "posesPerSecond"]);
        var state = new AnimatorState(node["name"] ?? "");
        if (state.Name == "" || _states.Exists(other => other.Name == state.Name))
            _errors.Add(node.Place, "A state needs a name of its own.");
        else
            _states.Add(state);
        if (node["like"] is { } like)
            TakeOver(state, like, node.Place);
        _errors.Try(node.Place, () => state.Loops = (bool)DataValues.Read(typeof(bool), node["loops"] ?? (state.Loops ? "true" : "false"))!);
        state.Next = node["next"] ?? state.Next;
        if (node["posesPerSecond"] is { } poses)
            _errors.Try(node.Place, () => state.PosesPerSecond = (int)DataValues.Read(typeof(int), poses)!);
        foreach (var child in node.Children)
        {
            if (child.Name == "part")
                ReadPart(child, state);
            else if (child.Name == "go")
                ReadExit(child, state.Exits);
            else
                ReadEvent(child, state);
        }
        state.Events.Sort((one, other) => one.Time.CompareTo(other.Time));
        var ends = state.Curves.Values.Select(curve => curve.End).Concat(state.Events.Select(entry => entry.Time));
        _errors.Try(node.Place, () => state.Length = node["length"] is { } length ? ReadNumber(length) : ends.DefaultIfEmpty().Max());
        if (state.Length >= ShortestLength || !(state.Loops || state.Next != null))
            return;
        _errors.Add(node.Place, "A state that goes on needs a length.");
        // It would be over again and again within a single frame.
        state.Loops = false;
        state.Next = null;
    }

    /// <summary>Begins a state as a copy of an earlier one.</summary>
    private void TakeOver(AnimatorState state, string like, FilePlace place)
    {
        if (_states.Find(other => other.Name == like && other != state) is not { } model)
        {
            _errors.Add(place, $"There is no state {like} before this one.");
            return;
        }
        state.Loops = model.Loops;
        state.Next = model.Next;
        state.PosesPerSecond = model.PosesPerSecond;
        state.Exits.AddRange(model.Exits);
        state.Events.AddRange(model.Events);
        foreach (var (track, curve) in model.Curves)
            state.Curves[track] = curve;
    }

    private void ReadPart(DataNode node, AnimatorState state)
    {
        Check(node, "part", ["name", "every", .. AnimatedProperty.ByName.Keys]);
        var period = 0f;
        _errors.Try(node.Place, () => period = ReadNumber(node["every"] ?? "0"));
        foreach (var attribute in node.Attributes)
        {
            if (!AnimatedProperty.ByName.TryGetValue(attribute.Name, out var property))
                continue;
            var track = new AnimatorTrack(node["name"] ?? "this", property);
            _errors.Try(attribute.Place, () => state.Curves[track] = ReadCurve(attribute.Value, property, period));
        }
    }

    private void ReadEvent(DataNode node, AnimatorState state)
    {
        Check(node, "event", ["at", "call"]);
        _errors.Try(node.Place, () => state.Events.Add(new AnimatorEvent(ReadNumber(node["at"] ?? "0"), node["call"] ?? "")));
    }

    private void ReadExit(DataNode node, List<AnimatorExit> exits)
    {
        Check(node, "go", ["when", "to"]);
        _errors.Try(node.Place, () => exits.Add(
            new AnimatorExit(node["to"] ?? "", (node["when"] ?? "").Split(" and ").Select(ReadCondition).ToList())));
    }

    /// <summary>"Appear", "not Boosted" or "State = 2".</summary>
    private AnimatorCondition ReadCondition(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var isNegated = words is ["not", ..];
        if (isNegated)
            words = words[1..];
        var index = _parameters.FindIndex(parameter => parameter.Name == words.FirstOrDefault());
        if (index < 0)
            throw new FormatException($"\"{text}\" names no parameter.");
        var type = _parameters[index].Type;
        var value = words switch
        {
            [_] when type != AnimatorParameterType.Integer => 1,
            [_, "=", var number] when type == AnimatorParameterType.Integer => (int)DataValues.Read(typeof(int), number)!,
            _ => throw new FormatException($"\"{text}\" is no condition for {type}."),
        };
        return new AnimatorCondition(index, type == AnimatorParameterType.Trigger, value, isNegated);
    }

    /// <summary>"0: 0 0, 0.5: 0 12 OutBack": times, values, and how each is reached; or one value for the whole state.</summary>
    private static Curve ReadCurve(string text, AnimatedProperty property, float period)
    {
        var keys = text.Split(',').Select(part => ReadKey(part, property.ValueType)).ToArray();
        for (var i = 1; i < keys.Length; i++)
        {
            if (keys[i].Time <= keys[i - 1].Time)
                throw new FormatException($"The times in \"{text}\" don't rise.");
        }
        return new Curve(keys, property.Steps, period);
    }

    private static Keyframe ReadKey(string text, Type type)
    {
        var colon = text.IndexOf(':');
        var time = colon < 0 ? 0 : ReadNumber(text[..colon]);
        var value = text[(colon + 1)..].Trim();
        var easing = Easing.InOutQuad;
        var blank = value.LastIndexOf(' ');
        if (blank > 0 && Enum.TryParse(value[(blank + 1)..], out Easing named) && char.IsLetter(value[blank + 1]))
        {
            easing = named;
            value = value[..blank];
        }
        return DataValues.Read(type, value) switch
        {
            Vector2 pair => new Keyframe(time, MovingValue.Pair(pair), null, easing),
            float number => new Keyframe(time, new Vector4(number), null, easing),
            Color color => new Keyframe(time, MovingValue.Four(color), null, easing),
            bool flag => new Keyframe(time, new Vector4(flag ? 1 : 0)),
            var sprite => new Keyframe(time, default, (Sprite?)sprite),
        };
    }

    /// <summary>Whatever a state or an exit leads to must be there.</summary>
    private void CheckTargets(DataNode node)
    {
        if ((node["next"] ?? node["to"]) is { } target && !_states.Exists(state => state.Name == target))
            _errors.Add(node.Place, $"There is no state {target}.");
        node.Children.ForEach(CheckTargets);
    }

    private void Check(DataNode node, string name, string[] attributes)
    {
        if (node.Name != name)
            _errors.Add(node.Place, $"{node.Name} has no place here.");
        foreach (var attribute in node.Attributes)
        {
            if (!attributes.Contains(attribute.Name))
                _errors.Add(attribute.Place, $"A {name} has no {attribute.Name}.");
        }
    }

    private static float ReadNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number >= 0
            ? number
            : throw new FormatException($"\"{text.Trim()}\" is no time.");
}
