using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.Prestige;

/// <summary>A crater on the road: behind the town, where the town is, or still dark.</summary>
public sealed class WorldMapMarker : BaseBehaviour
{
    public SceneObject? litPrefab;
    public SceneObject? herePrefab;
    public SceneObject? darkPrefab;

    private SceneObject? m_shownPrefab;

    public void Show(int prestigeLevel, int currentLevel)
    {
        var prefab = prestigeLevel < currentLevel ? litPrefab : prestigeLevel == currentLevel ? herePrefab : darkPrefab;
        if (prefab == m_shownPrefab)
            return;
        m_shownPrefab = prefab;
        SceneObjectUtil.DestroyChildren(Object, immediate: true);
        if (SceneObjectUtil.AddChild(Object, prefab) is not { } crater)
            return;
        crater.Find("IconImage")?.GetComponent<Image>()?.Sprite =
            SpriteManager.instance.LoadPrefixedSprite("WorldMapCrater_", prestigeLevel.ToString());
        crater.Find("LevelDisc/LevelText")?.GetComponent<Label>()?.Text = prestigeLevel.ToString();
        crater.Find("CompleteIconImage")?.SetActive(prestigeLevel < currentLevel);
    }
}
