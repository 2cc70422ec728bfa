using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.UI;
using Moonforge.Prestige;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Holds the board and what lies around it.</summary>
public sealed class GameboardPanel : BaseBehaviour
{
    private const float GAMEBOARD_MIN_HEIGHT = 1440;
    private const float GAMEBOARD_HEIGHT_PER_INVESTMENT = 390;

    public ScrollView? scrollRect;
    public SceneObject? scrollContent;

    public Gameboard? gameboardInstance { get; private set; }

    public IEnumerator<Wait> Populate()
    {
        SceneObjectUtil.DestroyChildren(scrollContent, immediate: true);
        var prefabs = PrefabManager.instance;
        var prefab = prefabs.GetPrefab("Gameboard_" + PrestigeManager.instance.GetActiveConfigBoardName(), suppressDebugLog: true)
            ?? prefabs.GetPrefab("Gameboard_Default");
        gameboardInstance = SceneObjectUtil.AddChild(scrollContent, prefab)?.GetComponent<Gameboard>();
        if (gameboardInstance != null)
            yield return gameboardInstance.StartSteps(gameboardInstance.Populate());
        var generators = InvestmentManager.instance.GetActiveGeneratorConfigsByBoardPosition()?.Count ?? 0;
        scrollContent?.Height = GAMEBOARD_MIN_HEIGHT + generators * GAMEBOARD_HEIGHT_PER_INVESTMENT;
        AudioManager.instance.PlayMusic(MusicName.GameboardDefault);
        yield return Wait.NextFrame;
    }
}
