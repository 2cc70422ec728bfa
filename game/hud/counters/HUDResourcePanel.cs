using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>
/// How much of a resource the player has, and the way to more of it. What is earned may fly here still: then it counts when
/// it lands. As long as a dialog covers the counter, it waits. What comes in all the time is always up to date.
/// </summary>
public sealed class HUDResourcePanel : BaseBehaviour
{
    /// <summary>Seconds after which nothing is expected any more.</summary>
    public const float LONGEST_FLIGHT = 2;

    /// <summary>Seconds in which whatever a dialog has brought sets off once it is closed.</summary>
    private const float START_OF_FLIGHT = 0.2f;

    public IconAndAmountBehaviour? resourceLabel;
    public Image? frame;
    public Button? addResourcesButton;

    /// <summary>Lifts the counter above what covers the board.</summary>
    public Canvas? sortingCanvas;

    /// <summary>Comes in all the time.</summary>
    public bool isLive;

    private string? m_shopCategory;
    private float m_wait;

    public string? resourceName { get; private set; }

    public void Populate(string? resourceName, string? shopCategory)
    {
        this.resourceName = resourceName;
        m_shopCategory = shopCategory;
        resourceLabel?.iconSprite = SpriteManager.instance.GetResourceIcon(resourceName ?? "");
        frame?.Sprite = SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("HUDElement_", "ResourceFrame");
        RefreshAddResourcesButton();
        ShowAmount();
    }

    /// <summary>Counts on to what the player has, after some seconds or as soon as something lands.</summary>
    public void RefreshAmount(float delay)
    {
        if (isLive || delay <= 0)
            ShowAmount();
        else if (m_wait <= 0)
            m_wait = delay;
    }

    /// <summary>Counts on at once.</summary>
    public void ShowAmount()
    {
        m_wait = 0;
        resourceLabel?.RefreshAmount(ResourceManager.instance.GetResourceAmount(resourceName ?? ""), 0);
    }

    /// <summary>The next gain comes flying.</summary>
    public void WaitForDoobers() => m_wait = isLive ? 0 : LONGEST_FLIGHT;

    /// <summary>Where what was earned lands.</summary>
    public SceneObject? GetDooberTarget() => resourceLabel?.icon?.Object;

    /// <summary>Newcomers learn first what there is to buy.</summary>
    public void RefreshAddResourcesButton() =>
        SetAddResourceButtonActive(!string.IsNullOrEmpty(m_shopCategory) && DeepLinkHelper.CanLinkToShop());

    public void SetAddResourceButtonActive(bool active) => addResourcesButton?.Object.SetActive(active);

    public void SetOverrideSorting(bool overrideSorting, string? sortingLayerName)
    {
        sortingCanvas?.OverridesSorting = overrideSorting;
        sortingCanvas?.SortingLayer = string.IsNullOrEmpty(sortingLayerName) ? ViewManager.GAMEBOARD_CANVAS_SORTING : sortingLayerName;
    }

    public void OnClick() => DeepLinkHelper.LoadShopScreen(m_shopCategory);

    protected override void OnCreated() => DooberPanel.dooberLandedEvent += OnDooberLanded;

    protected override void OnUpdate()
    {
        if (m_wait <= 0)
            return;
        if (ViewManager.instance.activeDialog != null)
        {
            // What was sold meanwhile has landed long before anybody can see it.
            m_wait = Math.Min(m_wait, START_OF_FLIGHT);
            return;
        }
        m_wait -= Clock.DeltaTime;
        if (m_wait <= 0)
            ShowAmount();
    }

    protected override void OnDestroyed() => DooberPanel.dooberLandedEvent -= OnDooberLanded;

    private void OnDooberLanded(string dooberName)
    {
        if (dooberName != resourceName)
            return;
        ShowAmount();
        resourceLabel?.TweenIcon();
    }
}
