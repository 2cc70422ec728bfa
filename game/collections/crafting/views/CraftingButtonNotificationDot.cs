using Moonforge.Hud;

namespace Moonforge.Collections;

/// <summary>Tells that there is a draw to be had at the workbench.</summary>
public sealed class CraftingButtonNotificationDot : BaseNotificationDot
{
    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        shouldShowRedDotResult = GachaBoxManager.instance.ShouldRedDot(CraftingManager.instance.GetLootBox());
        yield return Wait.NextFrame;
    }
}
