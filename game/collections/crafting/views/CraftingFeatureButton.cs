/*
 * Shows the button while crafting is enabled and opens the dialog with the icon and text of its
 * draw button, chosen by whether FilmPass is active.
 */
using Moonforge.Ads;
using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>The way to the workbench.</summary>
public sealed class CraftingFeatureButton : BaseFeatureButton
{
    public override bool IsVisible() => CraftingManager.instance.IsEnabled();

    /// <summary>Whoever has paid for it gets free draws without films.</summary>
    public override void OnFeatureButtonClick()
    {
        // The pass is looked at when the button is tapped; one that starts while the dialog is
        // open changes nothing in these options.
        ViewManager.instance.StackDialog<EventCraftingDialog>()?.Populate(new EventCraftingDialog.Options
        {
            origin = nameof(GameboardTopPanel),
            adPullButtonIconSprite = SpriteManager.instance.LoadPrefixedSprite("ButtonIcon_", FilmPass.isActive ? "SkipAd" : "WatchAd"),
            adPullButtonText = LocalizationManager.instance.GetText(FilmPass.isActive ? "ConfirmMessage_SkipAd_GachaBoxPull" : "Free"),
        });
    }
}
