namespace Moonforge.Engine.Animation;

/// <summary>
/// How a thing moves: its states, what leads from one to the other, and which parts they move. Read from a file below
/// <c>data/animations</c>, whose README shows how to write one.
/// </summary>
public sealed class AnimatorTable
{
    private readonly Dictionary<string, AnimatorState> _states;

    internal AnimatorTable(string name, IReadOnlyList<AnimatorParameter> parameters, List<AnimatorState> states, List<AnimatorExit> exits)
    {
        Name = name;
        Parameters = parameters;
        Exits = exits;
        Start = states[0];
        Tracks = [.. states.SelectMany(state => state.Curves.Keys).Distinct()];
        _states = states.ToDictionary(state => state.Name);
    }

    public string Name { get; }

    public IReadOnlyList<AnimatorParameter> Parameters { get; }

    public IReadOnlyCollection<string> StateNames => _states.Keys;

    /// <summary>In seconds; 0 for a state that isn't there.</summary>
    public float LengthOf(string state) => Find(state)?.Length ?? 0;

    /// <summary>The operations that events of the states call.</summary>
    public IEnumerable<string> Calls => _states.Values.SelectMany(state => state.Events).Select(entry => entry.Call).Distinct();

    /// <summary>Everything that any state moves.</summary>
    internal List<AnimatorTrack> Tracks { get; }

    /// <summary>What leads away from any state.</summary>
    internal List<AnimatorExit> Exits { get; }

    internal AnimatorState Start { get; }

    internal AnimatorState? Find(string state) => _states.GetValueOrDefault(state);
}
