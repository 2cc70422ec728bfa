namespace Moonforge.Engine.Text;

/// <summary>How heavy letters are: running text, what matters, and titles with numbers.</summary>
public enum FontWeight
{
    SemiBold,
    Bold,
    ExtraBold,
}
