namespace Moonforge.Engine.Animation;

/// <summary>How something goes from its start to its end.</summary>
public enum Easing
{
    Linear,
    OutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InExpo,
    OutExpo,
    InOutExpo,

    /// <summary>Draws back before it goes.</summary>
    InBack,

    /// <summary>Goes a little too far, then comes back.</summary>
    OutBack,
    InOutBack,
    InBounce,

    /// <summary>Drops onto its end and jumps there a few times.</summary>
    OutBounce,
    InOutBounce,
}
