using Halvix;
using Moonforge.Core;

namespace Moonforge.Board;

/// <summary>Has the panel above the board.</summary>
public sealed class TopHUDPanel : BaseBehaviour
{
    public GameboardTopPanel? topPanelPrefab;

    public GameboardTopPanel? topPanelInstance { get; private set; }

    public void Populate(GameboardPanel.Options options)
    {
        SceneObjectUtil.DestroyChildren(Object, immediate: true);
        topPanelInstance = SceneObjectUtil.AddChildComponent(Object, topPanelPrefab);
        topPanelInstance?.Populate(options);
    }

    public void HideHUD() => SetActive(topPanelInstance, false, suppressDebugLog: true);

    public void Reload(GameboardPanel.Options options)
    {
        SetActive(topPanelInstance, true, suppressDebugLog: true);
        topPanelInstance?.Populate(options);
    }
}
