using System.Numerics;
using Moonforge.Production;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Production;

public sealed class CurveTests : SceneTest
{
    private static readonly Vector2[] s_points = [new(0, 10), new(100, 20), new(100, 50), new(200, 60)];

    [Theory]
    [InlineData(50, 15)]
    [InlineData(-100, 0)]
    [InlineData(150, 55)]
    [InlineData(300, 70)]
    public void Lines_lead_from_point_to_point_and_beyond(float x, float y) =>
        Assert.Equal(y, new LinearInterpolation { points = [.. s_points] }.Interpolate(x));

    [Fact]
    public void A_line_that_stands_upright_has_the_height_of_its_end()
    {
        Assert.Equal(50, new LinearInterpolationSegment(s_points[1], s_points[2]).Interpolate(100));
        Assert.Equal(60, new LinearInterpolation { points = [.. s_points] }.InterpolateAndClampMaxX(500));
    }

    [Fact]
    public void Points_count_until_they_lead_back()
    {
        var curve = new LinearInterpolation { points = [new(0, 0), new(10, 10), new(5, 99)] };
        Assert.Equal(20, curve.Interpolate(20));
        Assert.Equal(5, curve.Interpolate(5));
        Assert.Equal(float.PositiveInfinity, new LinearInterpolation { points = [new(1, 1)] }.Interpolate(1));
        Assert.Equal(
            [
                "Invalid points defined; consecutive x values of points must increase or be equal.",
                "Cannot get segments; points must contain at least 2 values.",
                "Cannot get segment; segment not found for 1",
            ],
            Complaints);
    }

    [Theory]
    [InlineData(SegmentFunctionCalculatorType.OneOverX, 1, 2, 1 / 3f)]
    [InlineData(SegmentFunctionCalculatorType.LnX, 1, 1, 1)]
    [InlineData(SegmentFunctionCalculatorType.OneMinusLnX, 1, 2, 0.415f)]
    public void A_bent_curve_lies_between_its_lowest_and_its_highest_point(SegmentFunctionCalculatorType type, float start, float end, float middle)
    {
        var curve = new SegmentFunctionCalculator { functionType = type, segment = new SegmentMapping { start = start, end = end } };
        Assert.Equal(middle, curve.CalculatePointNormalizedCurveValueInRange(2, 1, 3, 1), 0.001f);
    }
}
