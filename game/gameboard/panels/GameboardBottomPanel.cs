using Moonforge.Hud;

namespace Moonforge.Board;

/// <summary>The menu, and how much a tap buys.</summary>
public sealed class GameboardBottomPanel : NavigationBar
{
    public BuyAmountUI? buyMoreButton;

    /// <summary>Darkens the foot of the board, so that buttons stand out.</summary>
    public SceneObject? ground;

    /// <summary>The same for all that lies below the menu button.</summary>
    public SceneObject? shade;

    /// <summary>What can be had for nothing.</summary>
    public SceneObject? gifts;

    /// <summary>Where the guide points when it means the whole panel.</summary>
    public SceneObject? pointerTarget;

    public override void Populate(GameboardPanel.Options? options)
    {
        base.Populate(options);
        if (options == null)
            return;
        buyMoreButton?.Populate();
        buyMoreButton?.Object.SetActive(options.showBuyMoreButton);
        ground?.SetActive(options.showBuyMoreButton);
        gifts?.SetActive(options.showBuyMoreButton);
    }
}
