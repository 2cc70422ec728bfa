using System.Reflection;
using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Shop;
using Moonforge.Trophies;
using Moonforge.Workers;

namespace Moonforge.Session;

/// <summary>The whole saved game of one game mode. Nothing else of the player's progress is kept.</summary>
public class UserModel : BaseModel, ICloneable
{
    public Dictionary<string, AbilityModel> abilities = [];
    public Dictionary<string, InvestmentModel> investments = [];
    public Dictionary<string, GachaBoxModel> gachaBoxes = [];
    public Dictionary<string, OrderedDictionary<string, BaseTrophyModel>> trophies = [];
    public Dictionary<string, WorkerModel> workers = [];
    public Dictionary<string, double> resources = [];
    public Dictionary<string, ResourceGeneratorModel> resourceGenerators = [];
    public Dictionary<string, StatisticModel> statistics = [];
    public Dictionary<string, List<GameLogModel>> gameLogs = [];
    public Dictionary<string, SubscriptionModel> subscriptions = [];
    public List<InboxItemModel> inboxItems = [];
    public Dictionary<string, string> experiments = [];
    public Dictionary<string, int> items = [];
    public Dictionary<string, int> counters = [];
    public Dictionary<string, bool> flags = [];

    /// <summary>Moments of server time.</summary>
    public Dictionary<string, int> timers = [];
    public Dictionary<string, string> tags = [];

    /// <summary>Newest first.</summary>
    public List<RealMoneyCacheModel>? realMoneyCacheData;
    public PrestigeModel prestigeModel = new();
    public HomebaseModel homebaseModel = new();
    public ExpeditionModel expeditionModel = new();
    public Dictionary<string, Dictionary<string, SmartShopItemModel>>? smartShopItemModels;
    public string? pendingPurchaseProductId;

    /// <summary>What the products that the player is buying will bring.</summary>
    public Dictionary<string, PendingPurchaseModel>? pendingPurchases;

    public static string Serialize(UserModel document) => JsonUtil.SerializeObject(document);

    /// <summary>The document of a text; null for an empty text, and for an unreadable one with an error.</summary>
    public static UserModel? Deserialize(string? text) => Deserialize(text, out _);

    /// <summary>The document, and whether all of it could be read.</summary>
    public static UserModel? Deserialize(string? text, out bool isComplete) =>
        JsonUtil.DeserializeSavedState<UserModel>(text, out isComplete);

    /// <summary>A copy that went through its text, as a save and a load would do it.</summary>
    public object Clone() => Deserialize(Serialize(this))!;

    /// <summary>
    /// Builds a document from the old form, in which every member had a key of its own. A text that can't be read is
    /// handed on with its key.
    /// </summary>
    public static UserModel? UnPack(IReadOnlyDictionary<string, string>? textsByKey, Action<string, string>? keepUnreadable = null)
    {
        if (textsByKey is not { Count: > 0 })
            return null;
        var document = new UserModel();
        foreach (var (key, text) in textsByKey)
        {
            if (GetMember(key) is { } member && !TryRead(document, member, text))
                keepUnreadable?.Invoke(text, key);
        }
        return document;
    }

    /// <summary>The old form of a document.</summary>
    public static Dictionary<string, string> Pack(UserModel document) => typeof(UserModel).GetFields()
        .ToDictionary(member => member.Name, member => JsonUtil.SerializeObject(member.GetValue(document)));

    internal static FieldInfo? GetMember(string key) => typeof(UserModel).GetField(key, BindingFlags.Public | BindingFlags.Instance);

    private static bool TryRead(UserModel document, FieldInfo member, string text)
    {
        // It stays as a new document has it.
        if (text == "null")
            return true;
        var value = JsonUtil.DeserializeObject(member.FieldType, text);
        if (value == null)
        {
            Log.Error("Failed to deserialize UserModel." + member.Name);
            return false;
        }
        member.SetValue(document, value);
        return true;
    }
}
