namespace Moonforge.Views;

/// <summary>Base of the full screens that lie over the board, one at a time.</summary>
public abstract class BaseScreen : BaseViewBehaviour
{
    /// <summary>Fills the screen after it was built.</summary>
    public virtual IEnumerator<Wait> Populate()
    {
        yield return Wait.NextFrame;
    }

    /// <summary>Clears the screen before it goes.</summary>
    public virtual IEnumerator<Wait> Unpopulate()
    {
        yield return Wait.NextFrame;
    }

    /// <summary>Puts away what lies open on the screen, if anything does.</summary>
    public virtual bool TryGoBack() => false;

    public void SetDirty() { }
}
