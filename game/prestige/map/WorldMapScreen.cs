using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>
/// The road through all craters, district upon district. When the town has moved on since the last look, the keeper walks
/// there, and the road lights up behind.
/// </summary>
public sealed partial class WorldMapScreen : BaseScreen
{
    private const string LEVEL_COUNTER = "WorldMapScreen_Level";
    private const float FADE_TIME = 0.33f;

    public SceneObject? contentRect;
    public ScrollView? scrollView;
    public WorldMapCellLayout? cellLayout;

    /// <summary>Hides the map until it is ready.</summary>
    public Image? fadeImage;

    /// <summary>Above the last district.</summary>
    public int upperPadding = 200;

    private readonly Dictionary<int, string> worldMapCellNameByPrestigeLevel = [];
    private Routine? m_refreshing;

    /// <summary>The keeper has arrived.</summary>
    public static event Action<WorldMapScreen>? onAnimationCompleteEvent;

    /// <summary>The district of the present crater.</summary>
    public WorldMapCell? activeMapCell { get; internal set; }

    public override IEnumerator<Wait> Populate()
    {
        worldMapCellNameByPrestigeLevel.Clear();
        activeMapCell = null;
        m_road = null;
        cellLayout?.PopulateCells(MakeRecords(), sort: true);
        SetAlpha(1);
        yield return Wait.NextFrame;
    }

    /// <summary>Shows how far the town has come. Call it whenever the screen has come into view.</summary>
    public void Refresh()
    {
        m_refreshing?.Stop();
        m_refreshing = StartSteps(RefreshInternal());
    }

    public WorldMapCell? GetMapCellForPrestigeLevel(int prestigeLevel) =>
        cellLayout?.GetCell(worldMapCellNameByPrestigeLevel.GetValueOrDefault(prestigeLevel));

    /// <summary>The crater that the player was last shown on the map.</summary>
    public int GetFurthestPrestigeLevel(int defaultPrestigeLevel = 1) =>
        UserManager.instance.GetCounter(LEVEL_COUNTER, defaultValue: defaultPrestigeLevel);

    public void SetFurthestPrestigeLevel(int prestigeLevel) => UserManager.instance.SetCounter(LEVEL_COUNTER, prestigeLevel);

    private IEnumerator<Wait> RefreshInternal()
    {
        // The districts have their places only once the screen is in view.
        m_road ??= DrawRoad();
        if (activeMapCell == null || m_road == null)
        {
            SetAlpha(0);
            yield break;
        }
        var current = PrestigeManager.instance.GetTotalPrestigeLevel();
        var last = Math.Clamp(GetFurthestPrestigeLevel(), 1, current);
        ShowCraters(last);
        PlaceMarker(m_road.FractionOf(last - 1));
        Follow();
        if (fadeImage.Exists())
            Tween.Value(Object, fadeImage.Color.A, 0, FADE_TIME, SetAlpha).InRealTime();
        if (last < current)
            yield return StartSteps(MoveOn(last, current));
        SetFurthestPrestigeLevel(current);
    }

    /// <summary>The district that has got further fills its bar, then the keeper walks to the present crater.</summary>
    private IEnumerator<Wait> MoveOn(int last, int current)
    {
        while (ViewManager.instance.activeDialog != null)
            yield return Wait.NextFrame;
        var advanced = activeMapCell is { achievedLevel: > 0 } ? activeMapCell : cellLayout?.GetCell(activeMapCell?.data?.previousCellName);
        advanced?.mapNode?.TweenProgressBar();
        cellLayout?.SetButtonsEnabled(false);
        try
        {
            yield return StartSteps(Walk(last, current));
        }
        finally
        {
            cellLayout?.SetButtonsEnabled(true);
        }
        AudioManager.instance.PlayEffect("Map_Arrive");
        onAnimationCompleteEvent.Raise(this);
    }

    private void ShowCraters(int prestigeLevel)
    {
        foreach (var cell in cellLayout?.GetCells() ?? [])
            cell.ShowCraters(prestigeLevel);
    }

    private void SetAlpha(float alpha) => fadeImage?.Color = fadeImage.Color.WithAlpha(alpha);

    /// <summary>A record for each district, the last one first, since it stands on top.</summary>
    private List<WorldMapCell.CellData> MakeRecords()
    {
        var records = new List<WorldMapCell.CellData>();
        var prestige = PrestigeManager.instance;
        if (prestige.config?.mapConfigs is not { } maps || prestige.GetPrestigeLevelConfigs() is not { } levels)
            return records;
        var offset = 0;
        foreach (var map in maps.Where(map => map != null))
        {
            var own = levels.Skip(offset).Take(map.prestigeLevels).ToList();
            offset += own.Count;
            foreach (var level in own)
                worldMapCellNameByPrestigeLevel[level.prestige] = map.name!;
            var previous = records.FirstOrDefault();
            previous?.nextCellName = map.name;
            records.Insert(0, new WorldMapCell.CellData
            {
                cellName = map.name!,
                mapScreen = this,
                mapConfig = map,
                levelConfigs = own,
                previousCellName = previous?.cellName,
            });
        }
        return records;
    }
}
