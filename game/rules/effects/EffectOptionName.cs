/*
 * Keeps option names as constants, so that code using them shares one spelling.
 */
namespace Moonforge.Rules;

public static class EffectOptionName
{
    public const string BIG_DELTA = "bigDelta";
    public const string INVESTMENT = "investment";
    public const string STAT = "stat";
    public const string RESOURCE = "resource";
}
