namespace Moonforge.Production;

public static class SegmentFunctionCalculatorHelper
{
    public static float GetFunctionValue(SegmentFunctionCalculatorType functionType, float point)
    {
        switch (functionType)
        {
            case SegmentFunctionCalculatorType.OneMinusLnX:
                return (float)(1 - Math.Log(point));
            case SegmentFunctionCalculatorType.LnX:
                return (float)Math.Log(point);
            case SegmentFunctionCalculatorType.OneOverX:
                return 1 / point;
            default:
                Log.Error($"Cannot calculate function type {functionType}; unsupported {nameof(SegmentFunctionCalculatorType)}");
                return 0;
        }
    }
}
