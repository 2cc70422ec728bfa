namespace Moonforge.Engine.Assets;

/// <summary>Where something stands in a data file; line 0 is the file as a whole.</summary>
internal readonly record struct FilePlace(string File, int Line = 0)
{
    public override string ToString() => Line == 0 ? File : $"{File}({Line})";
}
