using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>The jobs of the crater, and a lamp for each that is paid.</summary>
public partial class GameboardTopPanel
{
    private const float ARRIVAL_TIME = 0.25f;
    private const float READING_TIME = 1.5f;
    private const float SPARK_TIME = 0.45f;

    /// <summary>Until a dialog has faded, or another one has followed it.</summary>
    private const float FADE_TIME = 0.2f;

    /// <summary>As many as there are notes for lamps.</summary>
    private const int LAMP_NOTES = 11;

    public SceneObject? questHUDContainer;

    /// <summary>Around all jobs.</summary>
    public Image? questHUDFrame;

    /// <summary>Has what an event adds to the jobs.</summary>
    public SceneObject? questHUDFrameDressingContainer;
    public TrophyCellLayout? questTrophyCellLayout;
    public SceneObject? questCompleteTag;
    public Label? questCompleteText;
    public MilestoneProgressionMarkCellLayout? prestigeMilestoneMarksPanel;

    /// <summary>Flies from a paid job to its lamp.</summary>
    public SceneObject? lampSpark;

    private Routine? m_lighting;

    /// <summary>Whether the jobs have to be made anew; none while all is shown as it is.</summary>
    private bool? m_dueRefresh;

    /// <summary>Shows the jobs at hand. New ones are made anew, the others only say how far they are.</summary>
    public void RefreshQuests(bool forceRepopulateTrophyCells)
    {
        if (questTrophyCellLayout.Exists())
            ShowQuests(questTrophyCellLayout, forceRepopulateTrophyCells);
        RefreshPrestigeUI();
    }

    private void PopulateQuests()
    {
        questHUDContainer?.SetActive(options!.showQuestButtons);
        questHUDFrame?.Sprite = SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("HUDElement_", "QuestHUDFrame");
        if (!questHUDFrameDressingContainer.Exists())
            return;
        SceneObjectUtil.DestroyChildren(questHUDFrameDressingContainer, immediate: true);
        if (FindPrefabOfEvent("QuestHUDFrameDressing") is { } dressing)
            SceneObjectUtil.AddChild(questHUDFrameDressingContainer, dressing);
    }

    private void UseCellsOfEvent()
    {
        if (questTrophyCellLayout.Exists() && FindPrefabOfEvent("QuestCell")?.GetComponent<TrophyCell>() is { } cell)
            questTrophyCellLayout.cellPrefab = cell;
    }

    private static SceneObject? FindPrefabOfEvent(string key)
    {
        var prefabs = PrefabManager.instance;
        return prefabs.GetPrefab(prefabs.GetPrefabNameForCurrentGameMode(key, suppressDebugLog: true), suppressDebugLog: true);
    }

    private void ShowQuests(TrophyCellLayout cellLayout, bool forceRepopulateTrophyCells)
    {
        var trophies = TrophyManager.instance;
        var quests = prestige.GetCurrentlyDisplayedQuests().Select(trophies.GetTrophyConfig).OfType<ITrophyConfig>()
            .Take(trophies.GetQuestCellLimit()).ToList();
        var shown = cellLayout.GetCellIds();
        var appearing = quests.FindAll(quest => !shown.Contains(quest.GetName()));
        foreach (var quest in appearing)
            AnalyticsHelper.TrackQuestEvent("TaskAppears", quest as BaseQuestTrophyConfig);
        if (forceRepopulateTrophyCells || appearing.Count > 0 || shown.Count > quests.Count)
            cellLayout.PopulateCells(quests, sort: true);
        else
            cellLayout.RefreshCells();
        foreach (var quest in appearing)
            StartArrival(cellLayout.GetCell(quest.GetName()));
        questCompleteTag?.SetActive(quests.Count == 0 && isReadyForPrestige);
        questCompleteText?.Text = LocalizationManager.instance.GetText(prestige.IsLastLevel() ? "PrestigeLastLevelComplete" : "QuestPanel_AllQuestsComplete");
    }

    private static void StartArrival(TrophyCell? cell)
    {
        if (cell is { Object.ActiveInTree: true })
            cell.StartSteps(Arrive(cell));
    }

    /// <summary>A new job comes up from below, as soon as the player can see it. One that is done already can be read first.</summary>
    private static IEnumerator<Wait> Arrive(TrophyCell cell)
    {
        var group = ComponentUtil.GetOrCreateComponent<CanvasGroup>(cell.Object)!;
        group.Alpha = 0;
        try
        {
            yield return cell.StartSteps(WaitForView());
        }
        finally
        {
            // Where the jobs are hidden meanwhile, this one is simply there afterwards.
            group.Alpha = 1;
        }
        Tween.Value(cell.Object, 0, 1, ARRIVAL_TIME, alpha => group.Alpha = alpha);
        Tween.Value(cell.Object, 1, 0, ARRIVAL_TIME, Rise).Ease(Easing.OutBack);
        cell.collectButton?.Object.SetActive(false);
        yield return Wait.Seconds(READING_TIME);
        cell.RefreshCollectContainer();

        void Rise(float way) => cell.Object.Entrance = Matrix3x2.CreateTranslation(0, -cell.Object.Height * way);
    }

    /// <summary>Until no dialog covers the panel.</summary>
    private static IEnumerator<Wait> WaitForView()
    {
        do
        {
            yield return Wait.Until(() => ViewManager.instance.activeDialog == null);
            yield return Wait.Seconds(FADE_TIME);
        }
        while (ViewManager.instance.activeDialog != null);
    }

    /// <summary>A paid job sends a spark to the next lamp. Each lamp rings a note higher.</summary>
    private IEnumerator<Wait> LightLamp(Vector2 place)
    {
        yield return StartSteps(WaitForView());
        var (lit, count) = (prestige.GetQuestsCompleted(), prestige.GetActivePrestigeLevelQuestCompletionTarget());
        if (lampSpark.Exists() && prestigeMilestoneMarksPanel?.GetCell(lit - 1) is { } lamp)
            yield return StartSteps(FlyToLamp(lampSpark, place, lamp.Object));
        AudioManager.instance.PlayEffect(lit >= count ? "Lamps_Lit" : $"Lamp_{1 + (lit - 1) * (LAMP_NOTES - 1) / Math.Max(count - 2, 1)}");
        m_lighting = null;
        RefreshPrestigeUI();
    }

    private static IEnumerator<Wait> FlyToLamp(SceneObject spark, Vector2 place, SceneObject lamp)
    {
        spark.SetActive(true);
        spark.Position = place;
        Tween.MoveAnchored(spark, UIUtil.GetPositionRelative(lamp, spark), SPARK_TIME).Ease(Easing.InOutCubic);
        try
        {
            yield return Wait.Seconds(SPARK_TIME);
        }
        finally
        {
            // Also when the panel is hidden meanwhile, or it would hang there afterwards.
            spark.SetActive(false);
        }
    }

    /// <summary>A claim is told in several ways; they are answered together.</summary>
    private void RefreshQuestsIfDue()
    {
        if (m_dueRefresh is not { } isForced)
            return;
        m_dueRefresh = null;
        RefreshQuests(isForced);
    }

    private void OnTrophiesUpdated(string trophyType)
    {
        if (trophyType == TrophyType.QUEST)
            m_dueRefresh ??= false;
    }

    private void OnTrophyTierClaimed(string trophyName, string trophyType, int tier)
    {
        if (trophyType != TrophyType.QUEST)
            return;
        if (Object.ActiveInTree && m_lighting is not { IsEnded: false } && questTrophyCellLayout?.GetCell(trophyName) is { } cell)
            m_lighting = StartSteps(LightLamp(cell.Object.Position));
        m_dueRefresh = true;
    }
}
