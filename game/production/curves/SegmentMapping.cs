namespace Moonforge.Production;

/// <summary>A stretch of a function's argument, onto which a range of other values is laid.</summary>
public class SegmentMapping
{
    public float start;

    public float end;

    public float GetSegmentStart() => start;

    public float GetSegmentEnd() => end;

    public float GetMappedValue(float inBetweenValue, float startValue, float endValue) =>
        start + (inBetweenValue - startValue) * (end - start) / (endValue - startValue);
}
