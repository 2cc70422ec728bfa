namespace Moonforge.Production;

public enum SegmentFunctionCalculatorType
{
    None,
    OneMinusLnX,
    LnX,
    OneOverX,
}
