/*
 * Loads the news from the title data and brings it to the player. Initialize reads the payload,
 * trims old seen times and arms the dialog. From then on OnUpdate waits for the game and the news
 * conditions, opens the due messages once, and keeps filling free places beside the road. Both
 * ways draw on lists that LoadPayload splits by whether a message names a banner prefab.
 */
using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Views;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.LiveOps;

/// <summary>
/// What the makers have to tell between two versions. It comes with the login: some of it opens once after a start, the
/// rest stands beside the road until somebody asks.
/// </summary>
public sealed partial class NewsManager : BaseManager<NewsManager>
{
    private const string NEWS_PAYLOAD = "NewsPayload";

    public NewsManagerConfig? config { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>Nothing has been told since the start.</summary>
    public bool shouldDisplayMessages { get; private set; }

    public List<NewsMessageConfig> messages { get; private set; } = [];

    /// <summary>Those that stand beside the road.</summary>
    public List<NewsMessageConfig> crossPromotionMessages { get; private set; } = [];

    public bool isEnabled => config?.prereqs != null && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    public bool isReady => initialized && isEnabled;

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        LoadPayload();
        // Has to follow the loading, since it measures the stored times against the loaded
        // messages.
        TrimSeenTimes();
        // Without a config this stays false, which keeps isReady false and OnUpdate idle.
        initialized = config != null;
        shouldDisplayMessages = true;
        yield return Wait.NextFrame;
    }

    protected override void OnUpdate()
    {
        // The cheap questions come first: once the dialog has had its turn and no place is free,
        // the conditions aren't checked on each update.
        if (!(shouldDisplayMessages || HasFreeLocation()) || !GameManager.IsReady() || !isReady)
            return;
        // A busy player only delays the dialog, as the flag stays set; the roadside news don't
        // wait.
        if (shouldDisplayMessages && !UserEventManager.IsPlayerBusy())
            DisplayMessages();
        ShowCrossPromotion();
    }

    private void DisplayMessages()
    {
        // Cleared before the search, so the turn is used up even when nothing is due.
        shouldDisplayMessages = false;
        if (GetMessagesToShow() is { } due)
            DialogHelper.DisplayNewsDialog(due);
    }

    private void LoadPayload()
    {
        if (!PlayFabManager.instance.IsEnabled())
            return;
        if (PlayFabManager.instance.titleData is not { } titleData)
        {
            Log.Warning("Unable to find title data, playFabManager.titleData is null.", this);
            return;
        }
        if (!titleData.TryGetValue(NEWS_PAYLOAD, out var text) || Parse(text) is not { } payload)
            return;
        config = Read<NewsManagerConfig>(payload["config"]);
        if (config == null)
            Log.Warning("Could not find or parse config string.", this);
        // An entry that isn't a JSON object reads as null and is dropped by OfType. The lookup's
        // key is true for messages without a banner prefab.
        var all = (payload["messages"] as JArray ?? []).Select(Read<NewsMessageConfig>).OfType<NewsMessageConfig>()
            .ToLookup(message => string.IsNullOrEmpty(message.nativeBannerPrefabName));
        // A lookup gives an empty group for a key it lacks, so neither list becomes null.
        messages = [.. all[true]];
        crossPromotionMessages = [.. all[false]];
    }

    private JObject? Parse(string text)
    {
        try
        {
            // Valid JSON that isn't an object, such as an array, gives null without a warning.
            return JToken.Parse(text) as JObject;
        }
        catch (JsonException failure)
        {
            Log.Warning($"Could not parse the news. {failure.Message}", this);
            return null;
        }
    }

    private static T? Read<T>(JToken? record)
        where T : class =>
        record is JObject ? JsonUtil.DeserializeObject<T>(record.ToString()) : null;
}
