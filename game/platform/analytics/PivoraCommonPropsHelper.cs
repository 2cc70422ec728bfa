using System.Globalization;
using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tutorials;

namespace Halvix;

/// <summary>What the publisher is told of the player with every event. While the game isn't ready, it is what was last told.</summary>
public static class PivoraCommonPropsHelper
{
    private const string CACHE_KEY = "CommonProps";

    public static Dictionary<string, object?> GetCommonProps()
    {
        Dictionary<string, object?> props;
        if (GameManager.IsReady())
            Cache(props = Build());
        else
            props = JsonUtil.DeserializeObject<Dictionary<string, object?>>(PlayerPrefsHelper.GetString(CACHE_KEY)) ?? [];
        props.TryAdd("game_mode", GameMode.Default.ToString());
        props["device_quality"] = (int)QualitySettingsHelper.GetCurrentDeviceQuality();
        return props;
    }

    /// <summary>To be called before the state goes away.</summary>
    public static void RefreshCommonPropsInPlayerPrefs() => Cache(GetCommonProps());

    private static void Cache(Dictionary<string, object?> props)
    {
        if (PlayerPrefsManager.exists)
            PlayerPrefsManager.instance.SetCommonPropsOnMainThread(CACHE_KEY, JsonUtil.SerializeObject(props));
    }

    private static Dictionary<string, object?> Build()
    {
        var props = new Dictionary<string, object?>
        {
            ["playfab_id"] = PlayFabManager.instance.playFabId,
            ["game_username"] = PivoraManager.instance.username,
            ["platform"] = PlatformUtil.GetBuildPlatform().ToString(),
            ["num_tasks_completed"] = StatisticManager.instance.GetStatisticCareerMaxValue(StatisticName.TOTAL_QUESTS_COMPLETED),
            ["player_level"] = PrestigeManager.instance.GetTotalPrestigeLevel(),
        };
        AddResource(props, "soft_currency", ResourceName.WORKERS);
        AddResource(props, "soft_currency_3", ResourceName.CITY_COIN, isSold: false);
        AddResource(props, "hard_currency", ResourceName.PREMIUM);
        props["ab_test_active"] = ExperimentManager.instance.GetActiveExperimentsTag();
        props["ab_test"] = null;
        props["tutorial_completed"] = TutorialManager.instance.IsFTUEFinished();
        AddCourse(props);
        props["premium_user"] = IAPManager.instance.GetPremiumUser() ? 1 : 0;
        props["game_mode"] = GameManager.instance.gameMode == GameMode.UserEvent
            ? UserEventManager.instance.GetActivatedScheduleName()
            : GameManager.instance.gameMode.ToString();
        props["subscription_tier"] = SubscriptionHelper.GetSkipAdsSubscriptionTier();
        props["subscription_cancel_date"] = SubscriptionHelper.GetSkipAdsSubscriptionCancelDate();
        return props;
    }

    private static void AddResource(Dictionary<string, object?> props, string key, string resourceName, bool isSold = true)
    {
        var resources = ResourceManager.instance;
        props[key + "_balance"] = Format(resources.GetResourceAmount(resourceName));
        props[key + "_earned"] = Format(resources.GetResourceCareerEarned(resourceName));
        if (isSold)
            props[key + "_bought"] = Format(resources.GetResourceCareerBought(resourceName));
        props[key + "_spent"] = Format(resources.GetResourceCareerSpent(resourceName));
    }

    private static void AddCourse(Dictionary<string, object?> props)
    {
        var calendar = ExpeditionManager.instance;
        props["course_type"] = calendar.IsPremium() ? "Premium" : "Normal";
        props["course_name"] = $"Course {calendar.GetCurrentCourseIndex()}";
        props["course_day"] = calendar.GetCurrentCourse()?.GetCurrentDay();
    }

    private static string Format(double amount) => amount.ToString(CultureInfo.InvariantCulture);
}
