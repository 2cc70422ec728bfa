/*
 * Fetches the web store's products and the player's unused purchases through cloud scripts and
 * reports the outcome by static events. Initialize ends once OnPivoraAPILoaded has been called and
 * a product request has been answered, so RequestProductData must be called by someone else
 * meanwhile. The product list kept from that answer is also what turns the identifiers of unused
 * purchases into products.
 */
using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Session;
using Newtonsoft.Json.Linq;

namespace Moonforge.Purchases;

/// <summary>Asks the backend for what the publisher's web store sells for its own currency, and for what was bought there.</summary>
public sealed class PivoraVellsManager : BaseManager<PivoraVellsManager>
{
    private const string REQUEST_FAILURE = "Could not retrieve pivora products";
    private const string SUCCESS = "SUCCESS";
    /// <summary>
    /// In seconds.
    /// </summary>
    private const float POLL_INTERVAL = 0.2f;

    /// <summary>
    /// Null until a request has first succeeded; lookups find nothing before that.
    /// </summary>
    private List<PivoraProduct>? m_products;
    private bool m_QiroApiInitialized;
    /// <summary>
    /// Means answered, not succeeded: a failed request sets it too.
    /// </summary>
    private bool m_QiroProductsReceived;

    public static event Action<List<PivoraProduct>>? productListReceivedEvent;

    public static event Action<string>? productListRequestFailedEvent;

    public static event Action<string>? purchaseSuccessfulEvent;

    public static event Action<string>? purchaseFailedEvent;

    /// <summary>What was bought and not used yet; none for a product that isn't on the list.</summary>
    public static event Action<List<PivoraProduct?>>? unusedProductListReceivedEvent;

    public bool initialized { get; private set; }

    /// <summary>Waits for the publisher's platform, and for a list of products that somebody has to ask for.</summary>
    public IEnumerator<Wait> Initialize()
    {
        while (!m_QiroApiInitialized || !m_QiroProductsReceived)
            yield return Wait.Seconds(POLL_INTERVAL);
        initialized = true;
        yield return Wait.NextFrame;
    }

    public void OnPivoraAPILoaded() => m_QiroApiInitialized = true;

    /// <summary>
    /// An error goes to the same handler as a null result, so that failure also ends the wait in
    /// Initialize.
    /// </summary>
    public void RequestProductData(string[] productIds) =>
        PlayFabManager.instance.ExecuteCloudScript("getWebProducts", GetCloudScriptParameters(), OnProducts, _ => OnProducts(null));

    /// <summary>
    /// Best called after the product list has come, since the identifiers are looked up in it. With
    /// PlayFab disabled no event follows.
    /// </summary>
    public void RequestUnusedProductData()
    {
        if (PlayFabManager.instance.IsEnabled())
            PlayFabManager.instance.ExecuteCloudScript("getUnusedWebProducts", GetCloudScriptParameters(), OnUnusedProducts, null);
        else
            Log.Warning("PlayFab is disabled, not getting unused web products.", this);
    }

    public PivoraProduct? GetPivoraProductWithId(string? identifier) => m_products?.Find(product => product.identifier == identifier);

    /// <summary>The web store sells by itself.</summary>
    public void PurchaseProduct(string productId) { }

    public void OnPurchaseProductResult(string status)
    {
        if (status == SUCCESS)
            purchaseSuccessfulEvent.Raise("");
        else
            purchaseFailedEvent.Raise("Purchase failed, not able to finalize purchase");
    }

    /// <summary>Tells what a web purchase brings. The caller grants it.</summary>
    public void ProvisionRewards(Dictionary<string, object>? parameters, Action<bool, Dictionary<string, object>?>? callback) =>
        PlayFabManager.instance.ExecuteCloudScript(
            "provisionRewards", GetCloudScriptParameters(parameters),
            result => callback.Raise(true, result?.ToObject<Dictionary<string, object>>()),
            error => callback.Raise(false, new() { ["ErrorCode"] = (int)error.Error, ["ErrorMessage"] = error.ErrorMessage }));

    /// <summary>Who asks stands in every call, whatever the caller adds.</summary>
    public Dictionary<string, object> GetCloudScriptParameters(Dictionary<string, object>? parameters = null)
    {
        var publisher = PivoraManager.instance;
        // Works on a copy, so the caller's dictionary stays unchanged, and sets gameId last, so it
        // wins over an entry of that name.
        var all = new Dictionary<string, object>(parameters ?? []) { ["gameId"] = publisher.gameId };
        // For a guest neither user id nor token is added.
        if (publisher.isGuest)
            return all;
        all["qid"] = publisher.userId;
        all["token"] = publisher.authToken ?? "";
        return all;
    }

    protected override void OnCreated() => SetDontDestroyOnLoad();

    private void OnProducts(JObject? result)
    {
        // A failed request leaves the earlier list in place, so lookups go on working with it.
        if (result != null)
            m_products = JsonUtil.DeserializeObject<List<PivoraProduct>>(result["items"]?.ToString()) ?? [];
        m_QiroProductsReceived = true;
        // Tests the result as well, because the list may stem from an earlier request. An empty
        // list is reported as a failure too.
        if (result != null && m_products is { Count: > 0 } products)
            productListReceivedEvent.Raise(products);
        else
            productListRequestFailedEvent.Raise(REQUEST_FAILURE);
    }

    private void OnUnusedProducts(JObject? result)
    {
        // A missing "items" counts as an empty list, and entries without an identifier are
        // dropped. Unknown identifiers stay in as null: one known and one unknown purchase give a
        // list of two, the second null.
        var products = (result?["items"] ?? new JArray()).OfType<JObject>()
            .Where(item => item.ContainsKey("identifier"))
            .Select(item => GetPivoraProductWithId(item.Value<string>("identifier")))
            .ToList();
        // With nothing unused no event is raised, so listeners can't take silence for a failure.
        if (products.Count > 0)
            unusedProductListReceivedEvent.Raise(products);
    }
}
