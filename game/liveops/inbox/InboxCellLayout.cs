using Moonforge.Views;

namespace Moonforge.LiveOps;

public sealed class InboxCellLayout : BaseCellLayout<InboxCell, InboxItemModel>
{
    public InboxCell? GetCell(InboxItemModel inboxItem) => GetCells().Find(cell => cell.Exists() && cell.data == inboxItem);
}
