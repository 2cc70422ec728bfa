/*
 * Fills the shop's subscription category with one cell per group, along with the fine print and
 * the legal links. Populate sets the texts and buttons before the base class fills the cell;
 * PopulateItems turns the manager's group table into cell data, and RefreshItems only refreshes
 * the cells already there. Whether anything is on offer is asked of the group cells, which in turn
 * ask their items.
 */
using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Engine.Window;
using Moonforge.Platform;
using Moonforge.Shop;

namespace Moonforge.Purchases;

/// <summary>The stall for what renews itself, with what one should know about that.</summary>
public sealed class SubscriptionShopCategoryCell : ShopCategoryCell
{
    public SubscriptionGroupCellLayout? subscriptionGroupCellLayout;
    public SceneObject? titleBarContainer;
    public Label? finePrintText;
    public Color linkColor = Color.White;
    public Button? privacyButton;
    public Button? termsOfUseButton;

    /// <summary>Which groups are shown; all of them without it. Set it before the cell is filled.</summary>
    public Predicate<string>? subscriptionGroupFilter;

    /// <summary>Whether there is anything left to buy.</summary>
    public bool hasOffers => subscriptionGroupCellLayout?.GetCells().Exists(group => group.hasOffers) == true;

    private static SubscriptionManager subscriptions => SubscriptionManager.instance;

    private static PivoraManager publisher => PivoraManager.instance;

    public override void Populate(ShopCategoryConfig data)
    {
        finePrintText?.Text = LocalizationManager.instance.GetText("SubscriptionsFinePrint", new Dictionary<string, string>
        {
            ["manageSubscriptionsLink"] = MakeLink(subscriptions.GetManageSubscriptionsUrl()),
        });
        // A button without an address to open is hidden.
        privacyButton?.Object.SetActive(!string.IsNullOrEmpty(publisher.GetPrivacyUrl()));
        termsOfUseButton?.Object.SetActive(!string.IsNullOrEmpty(publisher.GetTermsOfUseUrl()));
        base.Populate(data);
    }

    public void OnPrivacyButtonClick() => Browser.Open(publisher.GetPrivacyUrl());

    public void OnTermsOfUseButtonClick() => Browser.Open(publisher.GetTermsOfUseUrl());

    protected override void OnCreated()
    {
        base.OnCreated();
        finePrintText?.GetComponent<TextLinks>()?.Clicked = Browser.Open;
    }

    /// <summary>
    /// Ignores the given items and starts from the manager's groups. Subscriptions under NONE don't
    /// exclude each other, so each becomes a group of its own: two of them beside a group "vip" of
    /// three make three cells. The filter sees the key NONE for them, not their names.
    /// </summary>
    protected override void PopulateItems(List<IShopItemConfig> items) => subscriptionGroupCellLayout?.PopulateCells(
        [.. subscriptions.subscriptionConfigsByGroup
            .Where(group => subscriptionGroupFilter?.Invoke(group.Key) != false)
            .SelectMany(group => group.Key == SubscriptionGroupName.NONE
                ? group.Value.Select(subscription => MakeGroup(subscription.name, [subscription]))
                : [MakeGroup(group.Key, group.Value)])],
        sort: true);

    protected override void RefreshItems() => subscriptionGroupCellLayout?.RefreshCells();

    /// <summary>
    /// The address serves both as the link's target and as its visible text.
    /// </summary>
    private string MakeLink(string? address) => $"<color=#{linkColor.ToHtml()}><u><link={address}>{address}</link></u></color>";

    /// <summary>
    /// OfType drops the nulls of subscriptions that have no shop item. A group left empty by this
    /// has no offers and hides itself.
    /// </summary>
    private static SubscriptionGroupCell.SubscriptionGroupCellData MakeGroup(string? groupName, List<SubscriptionConfig> members) => new()
    {
        groupName = groupName,
        subscriptionsInGroup =
        [
            .. members.Select(subscription => ShopManager.instance.GetShopItemConfig(subscription.shopItemConfigName)).OfType<IShopItemConfig>(),
        ],
    };
}
