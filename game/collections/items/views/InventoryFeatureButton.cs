using Moonforge.Hud;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>The way to what the player carries.</summary>
public sealed class InventoryFeatureButton : BaseFeatureButton
{
    /// <summary>Newcomers have no use for it yet.</summary>
    public override bool IsVisible() => TutorialManager.instance.IsFTUEFinished();

    public override void OnFeatureButtonClick() => ViewManager.instance.StackDialog<InventoryDialog>()?.Populate();
}
