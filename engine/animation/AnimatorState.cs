namespace Moonforge.Engine.Animation;

/// <summary>A named stretch of movement.</summary>
internal sealed class AnimatorState(string name)
{
    public string Name { get; } = name;

    /// <summary>In seconds; only matters when something comes after.</summary>
    public float Length { get; set; }

    /// <summary>Begins again at its end.</summary>
    public bool Loops { get; set; }

    /// <summary>Follows at the end; without one the state stays as it ended.</summary>
    public string? Next { get; set; }

    /// <summary>Moves in so few steps, whatever the animator says; 0 leaves it to that one.</summary>
    public int PosesPerSecond { get; set; }

    /// <summary>Looked at in order; the first that holds is taken.</summary>
    public List<AnimatorExit> Exits { get; } = [];

    /// <summary>In order of time.</summary>
    public List<AnimatorEvent> Events { get; } = [];

    /// <summary>What moves; all else rests.</summary>
    public Dictionary<AnimatorTrack, Curve> Curves { get; } = [];
}
