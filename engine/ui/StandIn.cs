namespace Moonforge.Engine.UI;

/// <summary>
/// Shows another value in place of something's own one, and brings the own one back. What others set meanwhile is the
/// own one from then on.
/// </summary>
internal struct StandIn<T>
{
    private T _own;
    private T _shown;
    private bool _isShown;

    /// <summary>The own one, given what is shown at present.</summary>
    public readonly T OwnOf(T present) => _isShown && EqualityComparer<T>.Default.Equals(present, _shown) ? _own : present;

    /// <summary>What to show, given what is shown at present.</summary>
    public T Choose(T present, bool isWanted, T standIn)
    {
        _own = OwnOf(present);
        _isShown = isWanted;
        _shown = standIn;
        return isWanted ? standIn : _own;
    }
}
