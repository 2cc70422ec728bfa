using Moonforge.Hud;

namespace Moonforge.Collections;

/// <summary>Tells that there is something to be had at the workbench.</summary>
public sealed class CraftingButtonNotificationDot : BaseNotificationDot
{
    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        shouldShowRedDotResult = Enum.GetValues<CraftRecipeType>().Any(CraftingManager.instance.IsWorthALook);
        yield return Wait.NextFrame;
    }
}
