using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Time;

namespace Moonforge.Engine.Animation;

/// <summary>
/// Moves the parts of its object by a state table. It starts afresh whenever its object becomes active; disabled itself,
/// it holds still. In a frame its time goes on first, with all events on the way; then it looks at what code has told it.
/// </summary>
public sealed class Animator : Component, ICheckedInTemplate
{
    private BoundTrack[] _tracks = [];
    private int[] _values = [];
    private AnimatorState? _state;
    private float _time;
    private int _nextEvent;

    // Tells whether a callback has led to another state meanwhile.
    private int _entries;
    private int _entryFrame;

    /// <summary>Another one starts at once.</summary>
    public AnimatorTable? Table
    {
        get;
        set
        {
            if (field == value)
                return;
            Leave();
            foreach (var track in _tracks)
                track.Rest();
            field = value;
            _tracks = [];
            _values = new int[value?.Parameters.Count ?? 0];
            if (IsActiveAndEnabled)
                Start();
        }
    }

    /// <summary>
    /// A figure comes back to the same poses, so that its parts can be kept as pixels. What moves slowly needs few, and
    /// the picture isn't drawn again in between.
    /// </summary>
    public int PosesPerSecond { get; set; } = 30;

    /// <summary>Goes on while the game's time is slowed or stands still.</summary>
    public bool IsRealTime { get; set; }

    /// <summary>The name of the present state; empty while there is none.</summary>
    public string State => _state?.Name ?? "";

    /// <summary>Called with the name of each state that is entered, in its first pose.</summary>
    public Action<string>? StateEntered { get; set; }

    /// <summary>
    /// Enters a state now; one that is there already just goes on, so this may be said as often as one likes. An inactive
    /// object keeps no state.
    /// </summary>
    public void Play(string state)
    {
        if (Table?.Find(state) is not { } found)
            Log.Warning($"{Name} has no animation state {state}.", this);
        else if (_state != null && _state != found)
            Enter(found);
    }

    /// <summary>Stays set until it leads somewhere.</summary>
    public void SetTrigger(string name) => Set(name, AnimatorParameterType.Trigger, 1);

    public void SetBool(string name, bool value) => Set(name, AnimatorParameterType.Bool, value ? 1 : 0);

    public void SetInteger(string name, int value) => Set(name, AnimatorParameterType.Integer, value);

    /// <summary>Begins again with the parts that are there now.</summary>
    internal void OnPartsChanged()
    {
        Leave();
        _tracks = [];
        if (IsActiveAndEnabled)
            Start();
    }

    /// <summary>The parts and operations that the table speaks of must be there.</summary>
    public void CheckTemplate()
    {
        foreach (var track in Table?.Tracks ?? [])
        {
            if (FindTarget(track) == null)
                throw new FormatException($"{Table!.Name} moves {track.Part}, which isn't here or can't do that.");
        }
        foreach (var call in Table?.Calls ?? [])
        {
            if (TemplateCall.Find(Object, call) == null)
                throw new FormatException($"{Table!.Name} calls {call}, which nothing here can do.");
        }
    }

    protected internal override void OnEnabled()
    {
        if (_state == null)
            Start();
    }

    /// <summary>What came up in this frame was told to do something at once, and is about to be drawn.</summary>
    protected internal override void OnStart() => TakeExit();

    protected internal override void OnDisabled()
    {
        if (Object.ActiveInTree)
            return;
        Leave();
        Array.Clear(_values);
    }

    protected internal override void OnAnimate()
    {
        // The frame in which a state is entered shows its beginning.
        if (_entryFrame != Clock.FrameCount)
            Advance(IsRealTime ? Clock.UnscaledDeltaTime : Clock.DeltaTime);
        if (_state == null)
            return;
        var figure = Object.GetComponent<Figure>();
        var poses = _state.PosesPerSecond > 0 ? _state.PosesPerSecond : figure != null ? PosesPerSecond : 0;
        var time = poses > 0 ? MathF.Floor(_time * poses) / poses : _time;
        foreach (var track in _tracks)
            track.Move(time, figure?.Scale ?? 1);
        TakeExit();
    }

    private void Start()
    {
        if (Table == null)
            return;
        if (_tracks.Length == 0)
            _tracks = [.. Table.Tracks.Select(Bind).OfType<BoundTrack>()];
        for (var i = 0; i < _values.Length; i++)
        {
            if (Table.Parameters[i].Type == AnimatorParameterType.Trigger)
                _values[i] = 0;
        }
        Enter(Table.Start);
    }

    private void Leave()
    {
        _state = null;
        _entries++;
    }

    /// <summary>False when a callback has led elsewhere at once.</summary>
    private bool Enter(AnimatorState state)
    {
        _state = state;
        _entryFrame = Clock.FrameCount;
        var entry = ++_entries;
        var unit = Object.GetComponent<Figure>()?.Scale ?? 1;
        foreach (var track in _tracks)
            track.Enter(state, unit);
        StateEntered.Raise(state.Name);
        return entry == _entries && Begin();
    }

    /// <summary>What is to happen at time 0 happens now.</summary>
    private bool Begin()
    {
        _time = 0;
        _nextEvent = 0;
        return CallUntil(0);
    }

    private void Advance(float seconds)
    {
        while (_state is { } state)
        {
            var end = _time + seconds;
            var isOver = end >= state.Length && (state.Loops || state.Next != null);
            _time = isOver ? state.Length : end;
            if (!CallUntil(_time) || !isOver)
                return;
            // What is left of the frame's time belongs to what comes next.
            seconds = end - state.Length;
            if (!(state.Loops ? Begin() : Enter(StateOf(state.Next!))))
                return;
        }
    }

    private bool CallUntil(float time)
    {
        var entry = _entries;
        var events = _state!.Events;
        while (entry == _entries && _nextEvent < events.Count && events[_nextEvent].Time <= time)
            Call(events[_nextEvent++].Call);
        return entry == _entries;
    }

    private void Call(string operation)
    {
        try
        {
            if (TemplateCall.Find(Object, operation) is { } call)
                call.Invoke();
            else
                Log.Warning($"{Table!.Name} calls {operation}, which nothing at {Name} can do.", this);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
        }
    }

    private void TakeExit()
    {
        // A state may have hidden its own animator.
        if (_state != null && !TakeExit(_state.Exits))
            TakeExit(Table!.Exits);
    }

    private bool TakeExit(List<AnimatorExit> exits)
    {
        foreach (var exit in exits)
        {
            if (!exit.IsOpen(_values, State))
                continue;
            exit.TakeTriggers(_values);
            // Who is told to walk while walking doesn't begin with the first step again.
            if (exit.To != State || !_state!.Loops)
                Enter(StateOf(exit.To));
            return true;
        }
        return false;
    }

    /// <summary>A name that isn't there was told when the file was read.</summary>
    private AnimatorState StateOf(string name) => Table!.Find(name) ?? Table.Start;

    private void Set(string name, AnimatorParameterType type, int value)
    {
        if (Table == null)
            return;
        for (var i = 0; i < _values.Length; i++)
        {
            if (Table.Parameters[i].Name != name || Table.Parameters[i].Type != type)
                continue;
            _values[i] = value;
            return;
        }
        Log.Warning($"{Name} has no animation {type} {name}.", this);
    }

    private BoundTrack? Bind(AnimatorTrack track) => FindTarget(track) is { } target ? new BoundTrack(track, target) : null;

    private object? FindTarget(AnimatorTrack track) =>
        (track.Part == "this" ? Object : FindPart(Object, track.Part)) is { } part ? track.Property.FindTarget(part) : null;

    /// <summary>By a name or a path; the nearest one counts.</summary>
    private static SceneObject? FindPart(SceneObject above, string path)
    {
        if (above.Find(path) is { } part)
            return part;
        foreach (var child in above.Children)
        {
            if (FindPart(child, path) is { } deeper)
                return deeper;
        }
        return null;
    }
}
