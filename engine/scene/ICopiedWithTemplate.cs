namespace Moonforge.Engine.Scene;

/// <summary>A value held by a template's component that points at parts of the template, such as "call this on tap".</summary>
public interface ICopiedWithTemplate
{
    /// <summary>Gives the value for a copy; <paramref name="redirect"/> turns a part into that of the copy.</summary>
    object CopyFor(Func<object?, object?> redirect);
}
