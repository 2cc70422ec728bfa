namespace Moonforge.Production;

/// <summary>A bent curve from 0 to 1: a piece of a known function, laid over a range of values.</summary>
public class SegmentFunctionCalculator
{
    public SegmentFunctionCalculatorType functionType;

    public SegmentMapping? segment;

    /// <summary>How high the curve is at a point of the range, between its lowest and its highest value there.</summary>
    public float CalculatePointNormalizedCurveValueInRange(float point, float startPoint, float endPoint, float step)
    {
        if (segment == null)
            return 1;
        var (min, max) = (float.MaxValue, float.MinValue);
        for (var x = startPoint; x < endPoint + step; x += step)
        {
            var value = GetValue(x, startPoint, endPoint);
            min = Math.Min(min, value);
            max = Math.Max(max, value);
        }
        var range = max - min;
        return range == 0 || float.IsNaN(range) ? 1 : (GetValue(point, startPoint, endPoint) - min) / range;
    }

    private float GetValue(float x, float startPoint, float endPoint) =>
        SegmentFunctionCalculatorHelper.GetFunctionValue(functionType, segment!.GetMappedValue(x, startPoint, endPoint));
}
