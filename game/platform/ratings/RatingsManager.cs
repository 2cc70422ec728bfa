using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Platform;

/// <summary>Asks players what they think of the game, at a calm moment after a quest.</summary>
public sealed partial class RatingsManager : BaseManager<RatingsManager>
{
    public const string RATINGS_PROMPTS_KEY = "RatingsPrompts";
    public const string LAST_RATINGS_PROMPT_KEY = "LastRatingsPrompt";

    private const string HAS_RATED_KEY = "RatingsHasRated";
    private const string HAS_SEEN_PREFIX = "RatingsPromptByDaysPlayed_";

    private bool m_triggerPromptAfterRewardsConfirmDialog;

    public RatingsConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfig<RatingsConfig>();
        initialized = true;
        yield return Wait.NextFrame;
    }

    public List<IPrerequisite>? GetPrereqs() => GetConfig()?.prereqs;

    public List<int>? GetPromptingDays() => GetConfig()?.promptingDays;

    public bool CanPrompt() => GetConfig() != null && GameManager.instance.gameMode == GameMode.Default && !GetHasRated()
        && PrerequisiteHelper.CheckPrerequisites(GetPrereqs());

    public bool GetHasRated() => PlayerPrefsHelper.GetBool(HAS_RATED_KEY);

    public void SetHasRated(bool value) => PlayerPrefsHelper.SetBool(HAS_RATED_KEY, value, saveImmediately: true);

    public bool GetHasSeen(int day) => PlayerPrefsHelper.GetBool(HAS_SEEN_PREFIX + day);

    public void SetHasSeen(int day, bool value) => PlayerPrefsHelper.SetBool(HAS_SEEN_PREFIX + day, value, saveImmediately: true);

    public int GetPrompts() => UserManager.instance.GetCounter(RATINGS_PROMPTS_KEY);

    public void SetPrompts(int value) => UserManager.instance.SetCounter(RATINGS_PROMPTS_KEY, value);

    public int GetLastPromptTime() => UserManager.instance.GetTimer(LAST_RATINGS_PROMPT_KEY);

    public void SetLastPromptTime(int value) => UserManager.instance.SetTimer(LAST_RATINGS_PROMPT_KEY, value);

    public void IncrementPrompts()
    {
        SetLastPromptTime(TimeManager.instance.GetServerTime());
        SetPrompts(GetPrompts() + 1);
    }

    /// <summary>The last of the days that the player has reached; 0 when there is none.</summary>
    public int GetClosestPromptingDay() =>
        GetPromptingDays()?.FindLast(day => day <= TimeManager.instance.GetDaysPlayed()) ?? 0;

    protected override void OnCreated()
    {
        TrophyManager.trophyTierClaimedEvent += OnTrophyTierClaimed;
        BaseDialog.OnDialogClosed += OnDialogClosed;
    }

    protected override void OnDestroyed()
    {
        TrophyManager.trophyTierClaimedEvent -= OnTrophyTierClaimed;
        BaseDialog.OnDialogClosed -= OnDialogClosed;
    }

    private RatingsConfig? GetConfig()
    {
        if (config == null)
            Log.Warning("Config is not set.", this);
        return config;
    }

    private void OnTrophyTierClaimed(string trophyName, string trophyType, int tier) =>
        m_triggerPromptAfterRewardsConfirmDialog |= trophyType == TrophyType.QUEST;

    private void OnDialogClosed(BaseDialog dialog)
    {
        // A restart closes what is open. The player wouldn't see the question, and wouldn't be asked again for months.
        if (!m_triggerPromptAfterRewardsConfirmDialog || UserEventManager.IsPlayerBusy() || !GameManager.IsReady())
            return;
        m_triggerPromptAfterRewardsConfirmDialog = false;
        TryShowRatingsDialog();
    }
}
