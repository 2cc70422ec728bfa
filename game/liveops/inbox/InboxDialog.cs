using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>The player's mail. What comes in meanwhile is added, and what is taken goes.</summary>
public sealed class InboxDialog : BaseCellLayoutDialog<InboxCellLayout, InboxCell, InboxItemModel>
{
    public Label? emptyText;
    public Button? claimAll;

    private bool m_hadMail;

    public void Populate(string? origin = null, string? content = null) => Refresh();

    public void Refresh()
    {
        PopulateCells(InboxManager.instance.GetUnclaimedInboxItems());
        SetActive(emptyText, GetCellCount() == 0);
        SetActive(claimAll, GetCellCount() > 0);
        m_hadMail |= GetCellCount() > 0;
    }

    public void ClaimAll()
    {
        InboxManager.instance.ClaimAndDisplayAllInboxItems();
        // Gifts without a chest are taken without another dialog, and this one stays in view.
        Refresh();
    }

    public InboxCell? GetCell(InboxItemModel inboxItem)
    {
        if (cellLayout.Exists())
            return cellLayout.GetCell(inboxItem);
        Log.Warning("Cannot get cell; cellLayout is null.", this);
        return null;
    }

    protected override void OnCreated()
    {
        InboxManager.inboxItemAddedEvent += OnInboxItemAdded;
        InboxManager.inboxItemRemovedEvent += OnInboxItemGone;
        InboxManager.inboxItemClaimedEvent += OnInboxItemGone;
    }

    /// <summary>Also after a look at a gift.</summary>
    protected override void OnOpened()
    {
        base.OnOpened();
        Refresh();
    }

    /// <summary>Whoever has taken everything is done here.</summary>
    protected override void OnUpdate()
    {
        if (m_hadMail && GetCellCount() == 0 && ViewManager.instance.activeDialog == this)
            Close();
    }

    protected override void OnDestroyed()
    {
        InboxManager.inboxItemAddedEvent -= OnInboxItemAdded;
        InboxManager.inboxItemRemovedEvent -= OnInboxItemGone;
        InboxManager.inboxItemClaimedEvent -= OnInboxItemGone;
    }

    private void OnInboxItemAdded(InboxItemModel inboxItem, InboxType inboxType)
    {
        if (InboxManager.instance.IsListed(inboxItem, inboxType))
            AddCell(inboxItem);
    }

    private void OnInboxItemGone(InboxItemModel inboxItem, InboxType inboxType) => RemoveCell(GetCell(inboxItem));
}
