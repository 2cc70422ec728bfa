using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>Lies over the canvas and takes every tap while it is shown.</summary>
public sealed class BlockerPanel : BaseBehaviour
{
    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);
}
