namespace Moonforge.Engine.Templates;

/// <summary>A component that can tell more about what makes no sense in its template than the loader sees.</summary>
public interface ICheckedInTemplate
{
    /// <summary>Called when the template is complete; throws a <see cref="FormatException"/>.</summary>
    void CheckTemplate();
}
