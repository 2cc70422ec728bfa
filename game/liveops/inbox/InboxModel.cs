using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>An inbox that is stored by itself.</summary>
public class InboxModel : BaseModel
{
    public List<InboxItemModel> inboxItems = [];
}
