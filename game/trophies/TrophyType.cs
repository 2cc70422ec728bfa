namespace Moonforge.Trophies;

/// <summary>What a trophy is for. The class of its record decides.</summary>
public static class TrophyType
{
    public const string TROPHY = "Trophy";
    public const string DAILY = "Daily";
    public const string USER_EVENT_ACHIEVEMENT = "UserEventAchievement";
    public const string QUEST = "Quest";
}
