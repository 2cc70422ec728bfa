using Moonforge.Core;
using Moonforge.Platform;

namespace Pivora;

/// <summary>
/// Hands what the publisher is told to its native library, which is called by name. The methods and the order of what they
/// are given are the library's.
/// </summary>
public class AndroidAnalytics
{
    private const string ONE_PRODUCT_ONLY =
        "Android doesn't support purchase of more than 1 instance of a productID. Tracking a single ";

    private readonly INativeObject androidApi;
    private Func<Dictionary<string, object?>>? m_commonPropsCallback;

    public AndroidAnalytics(INativeObject androidApi)
    {
        this.androidApi = androidApi;
        Start();
    }

    /// <summary>Sets who knows what is told of the player with every event.</summary>
    public void SetCommonPropsCallback(Func<Dictionary<string, object?>> callback) => m_commonPropsCallback = callback;

    public virtual void UpdateCommonProps(string commonProps) => androidApi.Call("PivoraAPIAnalyticsUpdateCommonProps", commonProps);

    public virtual void SetAutoEventListener(string objectName, string handlerName) =>
        androidApi.Call("PivoraAPIAnalyticsSetAutoEventListener", objectName, handlerName);

    public virtual void SetPushToken(string token) => androidApi.Call("PivoraAPIAnalyticsSetPushToken", token);

    public virtual void AddFilterType(string filterType) => androidApi.Call("PivoraAPIAnalyticsAddFilterType", filterType);

    public virtual string? GetInstallReferrer() => androidApi.Call("PivoraAPIAnalyticsGetInstallReferrer") as string;

    public virtual string? GetAutoPropertiesJSON() => androidApi.Call("PivoraAPIAnalyticsGetAutoPropertiesJSON") as string;

    public virtual long GetAutoLongProperty(string name) => Get("PivoraAPIAnalyticsGetAutoLongProperty", 0L, name);

    public virtual string? GetAutoStringProperty(string name) => androidApi.Call("PivoraAPIAnalyticsGetAutoStringProperty", name) as string;

    public virtual bool GetAutoBoolProperty(string name) => Get("PivoraAPIAnalyticsGetAutoBoolProperty", false, name);

    public virtual double GetAutoDoubleProperty(string name) => Get("PivoraAPIAnalyticsGetAutoDoubleProperty", 0.0, name);

    public virtual int GetAutoIntProperty(string name) => Get("PivoraAPIAnalyticsGetAutoIntProperty", 0, name);

    public virtual string? GetAutoUTCProperty(string name) => androidApi.Call("PivoraAPIAnalyticsGetAutoUTCProperty", name) as string;

    public virtual void StartPurchase(string? productId, int quantity, Dictionary<string, object?> fields)
    {
        if (quantity != 1)
            Log.Warning(ONE_PRODUCT_ONLY + "attempt.");
        UpdateCommonProps(GetCommonProps());
        androidApi.Call("PivoraAPIAnalyticsStartPurchase", productId, quantity, JsonUtil.SerializeObject(fields));
    }

    public virtual void FinishPurchase(string result, string? transactionData, Dictionary<string, object?> fields, string? dataSignature)
    {
        UpdateCommonProps(GetCommonProps());
        androidApi.Call("PivoraAPIAnalyticsFinishPurchase", result, transactionData, JsonUtil.SerializeObject(fields), dataSignature);
    }

    public virtual void AddGoogleIapTransactionWithCurrency(
        double revenue, string currency, string receipt, string receiptSignature, Dictionary<string, object?> fields)
    {
        UpdateCommonProps(GetCommonProps());
        androidApi.Call("PivoraAPIAddIAPTransaction", revenue, currency, receipt, receiptSignature, JsonUtil.SerializeObject(fields));
    }

    public virtual void AddSimpleIapTransaction(double revenue, string currency, string productId, Dictionary<string, object?> fields)
    {
        UpdateCommonProps(GetCommonProps());
        androidApi.Call("PivoraAPIAddIAPTransactionWithoutReceipt", revenue, currency, productId, JsonUtil.SerializeObject(fields));
    }

    public virtual string? GetResourceNames() => androidApi.Call("PivoraAPIAnalyticsGetResourceNames") as string;

    public virtual string? GetResourceAsString(string resourceId, string attributeId, string? defValue) =>
        androidApi.Call("PivoraAPIAnalyticsGetResourceAsString", resourceId, attributeId, defValue) as string;

    public virtual int GetResourceAsInt(string resourceId, string attributeId, int defValue) =>
        Get("PivoraAPIAnalyticsGetResourceAsInt", defValue, resourceId, attributeId, defValue);

    public virtual float GetResourceAsFloat(string resourceId, string attributeId, float defValue) =>
        Get("PivoraAPIAnalyticsGetResourceAsFloat", defValue, resourceId, attributeId, defValue);

    public virtual bool GetResourceAsBool(string resourceId, string attributeId, bool defValue) =>
        Get("PivoraAPIAnalyticsGetResourceAsBool", defValue, resourceId, attributeId, defValue);

    public virtual void FinishPromoAward(string promotionId) => androidApi.Call("PivoraAPIAnalyticsFinishPromoAward", promotionId);

    public virtual void GameUserUpdate(Dictionary<string, object?> properties) =>
        androidApi.Call("PivoraAPIAnalyticsGameUserUpdate", JsonUtil.SerializeObject(properties));

    public virtual void Start() => androidApi.Call("PivoraAPIAnalyticsStart", Halvix.PlatformBindings.activity);

    /// <summary>The fields may be missing, as those of an event that only has a name.</summary>
    public virtual void AddEvent(string collection, IReadOnlyDictionary<string, object?>? fields)
    {
        var commonProps = GetCommonProps();
        androidApi.Call("PivoraAPIAnalyticsAddEvent", collection, fields == null ? null : JsonUtil.SerializeObject(fields), commonProps);
        UpdateCommonProps(commonProps);
    }

    public virtual void TrackPurchase(string productId, int quantity, Dictionary<string, object?> fields)
    {
        if (quantity != 1)
            Log.Warning(ONE_PRODUCT_ONLY + "purchase.");
        androidApi.Call("PivoraAPIAnalyticsTrackPurchase", productId, JsonUtil.SerializeObject(fields));
    }

    private string GetCommonProps() => JsonUtil.SerializeObject(m_commonPropsCallback?.Invoke() ?? []);

    private T Get<T>(string method, T defValue, params object?[] arguments) => androidApi.Call(method, arguments) is T value ? value : defValue;
}
