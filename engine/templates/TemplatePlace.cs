namespace Moonforge.Engine.Templates;

/// <summary>Where something stands in a template file.</summary>
public readonly record struct TemplatePlace(string File, int Line)
{
    public override string ToString() => $"{File}({Line})";
}
