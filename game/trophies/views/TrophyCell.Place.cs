using Halvix;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;

namespace Moonforge.Trophies;

/// <summary>Where the cell stands in its list, and how it leaves it.</summary>
public sealed partial class TrophyCell
{
    private const float LEAVING_TIME = 0.25f;

    private (bool, bool, int) m_order;
    private bool m_isLeaving;

    public int CompareTo(TrophyCell? other) => other == null ? 0 : m_order.CompareTo(other.m_order);

    /// <summary>What waits to be collected comes first, what is done last. Quests keep their places.</summary>
    private void RefreshPlace(bool isNew)
    {
        if (areAllRewardsClaimed && Object.ActiveInTree && !isNew)
        {
            ShrinkAway();
            return;
        }
        m_order = (!hasUnclaimedRewards || m_type == TrophyType.QUEST, areAllRewardsClaimed, trophies.GetTrophySortOrder(m_name));
        SetActive(!areAllRewardsClaimed);
    }

    /// <summary>Fades, then lets the others close the gap. Until then it keeps its place.</summary>
    private void ShrinkAway()
    {
        if (m_isLeaving)
            return;
        m_isLeaving = true;
        var height = Object.Height;
        var element = ComponentUtil.GetOrCreateComponent<LayoutElement>(Object)!;
        var group = ComponentUtil.GetOrCreateComponent<CanvasGroup>(Object)!;
        Tween.Value(Object, 2, 0, LEAVING_TIME, Show).InRealTime().OnDone(() =>
        {
            m_isLeaving = false;
            // A new day may have begun meanwhile.
            SetActive(!areAllRewardsClaimed);
            element.PreferredHeight = -1;
            group.Alpha = 1;
        });

        void Show(float rest)
        {
            group.Alpha = Math.Max(0, rest - 1);
            element.PreferredHeight = height * Math.Min(1, rest);
        }
    }
}
