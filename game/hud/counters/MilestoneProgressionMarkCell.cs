using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>One of the crater's jobs on the way to the next. It is lit once it is paid; the last one's place is the next crater's.</summary>
public sealed class MilestoneProgressionMarkCell : BaseCell<MilestoneProgressionMarkCell.CellData>
{
    public SceneObject? reachedIcon;
    public SceneObject? pendingIcon;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        Refresh();
    }

    public override void Refresh()
    {
        var isLast = data!.index == PrestigeManager.instance.GetActivePrestigeLevelQuestCompletionTarget() - 1;
        var isReached = data.index < PrestigeManager.instance.GetQuestsCompleted();
        reachedIcon?.SetActive(isReached && !isLast);
        pendingIcon?.SetActive(!isReached && !isLast);
    }

    public sealed class CellData : ICellData
    {
        public int index;

        public string? GetId() => index.ToString();
    }
}
