/*
 * Builds the bottom panel from its prefab under this object and then shows, hides or refills that
 * instance. Populate builds it anew, Reload reuses it; before the first successful Populate the
 * other calls do nothing.
 */
using Halvix;
using Moonforge.Core;

namespace Moonforge.Board;

/// <summary>Has the panel below the board.</summary>
public sealed class BottomHUDPanel : BaseBehaviour
{
    public GameboardBottomPanel? bottomPanelPrefab;

    public GameboardBottomPanel? bottomPanelInstance { get; private set; }

    public void Populate(GameboardPanel.Options options)
    {
        // Runs before the prefab check, so a missing prefab leaves the area empty.
        SceneObjectUtil.DestroyChildren(Object, immediate: true);
        if (!bottomPanelPrefab.Exists())
        {
            Log.Warning("Cannot instantiate bottom panel HUD; bottomPanelPrefab is not set", this);
            return;
        }
        bottomPanelInstance = SceneObjectUtil.AddChildComponent(Object, bottomPanelPrefab);
        bottomPanelInstance?.Populate(options);
    }

    public void HideHUD() => bottomPanelInstance?.Object.SetActive(false);

    public void Reload(GameboardPanel.Options options)
    {
        bottomPanelInstance?.Object.SetActive(true);
        bottomPanelInstance?.Populate(options);
    }

    public void SetShadeHidden(bool hidden) => bottomPanelInstance?.shade?.SetActive(!hidden);
}
