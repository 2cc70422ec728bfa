using System.Security.Cryptography;
using Halvix;
using Microsoft.Data.Sqlite;
using Moonforge.Content;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Purchases;
using Newtonsoft.Json;

namespace Moonforge.Services;

/// <summary>
/// The device's store on this machine. It takes no money: the player says how a purchase ends. What was paid for is in a file
/// until the game confirms it, and is delivered at each start until then.
/// </summary>
public sealed partial class LocalStore(string path) : IStore, IDisposable
{
    private const string Schema = """
        CREATE TABLE IF NOT EXISTS purchases (
            id TEXT PRIMARY KEY, product TEXT NOT NULL, data TEXT NOT NULL, code TEXT NOT NULL, time TEXT NOT NULL, isConfirmed INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS endings (product TEXT PRIMARY KEY, time TEXT NOT NULL)
        """;

    private readonly Database _database = new(path, Schema);
    private readonly List<(double Due, Action Give)> _answers = [];
    private IReadOnlyList<StoreProduct> _products = [];
    private IStoreListener? _listener;
    private string? _replaced;

    /// <summary>Asks for the panel in which the player answers; who shows it calls <see cref="Pay"/> or <see cref="Refuse"/>.</summary>
    public event Action? PanelWanted;

    /// <summary>The player has what was bought, and the store forgets it.</summary>
    public event Action? Confirmed;

    /// <summary>What the player is about to buy.</summary>
    public StoreProduct? Wanted { get; private set; }

    /// <summary>Seconds until an answer comes, at least. Without end, it never does.</summary>
    public double Delay { get; set; }

    /// <summary>So many starts fail.</summary>
    public int FailingStarts { get; set; }

    public void Start(IReadOnlyList<StoreProduct> products, IStoreListener listener)
    {
        // Who asked before is gone.
        _answers.Clear();
        Wanted = null;
        _products = products;
        _listener = listener;
        Answer(Open);
    }

    public void Buy(string productId, string? replacedProductId = null)
    {
        if (IsOwned(productId))
        {
            Answer(() => _listener!.OnPurchaseFailed(productId, "AlreadyOwned"));
            return;
        }
        Wanted = _products.First(product => product.id == productId);
        _replaced = replacedProductId;
        PanelWanted?.Invoke();
    }

    /// <summary>The player pays. From here on, the purchase can't be lost.</summary>
    public void Pay()
    {
        if (Wanted is not { } product)
            return;
        var id = "";
        if (!TryWrite(() => _database.Together(() =>
            {
                _database.Execute("DELETE FROM purchases WHERE product = @0", _replaced);
                _database.Execute("DELETE FROM endings WHERE product = @0", product.id);
                id = Add(product.id, Clock.UtcNow);
            })))
        {
            Refuse("Unavailable");
            return;
        }
        Wanted = null;
        Answer(() => Deliver("id = @0", id));
    }

    /// <summary>The player doesn't pay, or can't.</summary>
    public void Refuse(string reason)
    {
        if (Wanted is not { } product)
            return;
        Wanted = null;
        Answer(() => _listener!.OnPurchaseFailed(product.id, reason));
    }

    /// <summary>Subscriptions stay known for as long as they run.</summary>
    public void Confirm(string productId)
    {
        TryWrite(() => _database.Execute(
            IsSubscription(productId) ? "UPDATE purchases SET isConfirmed = 1 WHERE product = @0" : "DELETE FROM purchases WHERE product = @0",
            productId));
        Confirmed?.Invoke();
    }

    public void Restore(Action<bool> callback) => Answer(() =>
    {
        callback(true);
        Deliver("NOT isConfirmed");
    });

    /// <summary>The purchase that a proof belongs to; null when the store hasn't made the proof.</summary>
    public string? FindTransaction(string purchaseData, string validationCode) =>
        _database.Ask("SELECT id FROM purchases WHERE data = @0 AND code = @1", purchaseData, validationCode) as string;

    /// <summary>To be called once a frame: hands over what is due, in the order it was asked for.</summary>
    public void DeliverAnswers()
    {
        while (_answers.FindIndex(answer => Clock.RealTime >= answer.Due) is >= 0 and var next)
        {
            var (_, give) = _answers[next];
            _answers.RemoveAt(next);
            // The game may have begun anew; then it will ask again.
            if (_listener is not Component listener || listener.Exists())
                give();
        }
    }

    public void Dispose() => _database.Dispose();

    private void Answer(Action give) => _answers.Add((Clock.RealTime + Delay, give));

    private void Open()
    {
        if (FailingStarts > 0)
        {
            FailingStarts--;
            _listener!.OnInitializeFailed("Unavailable");
            return;
        }
        foreach (var product in _products)
        {
            product.localizedPriceString = LocalizationManager.instance.GetText("StorePrice", new Dictionary<string, string>
            {
                ["amount"] = (product.realMoneyValue / 100m).ToString("0.00", StringUtil.separators),
            });
            product.isoCurrencyCode = "USD";
        }
        _listener!.OnInitialized(_products);
        Deliver("NOT isConfirmed");
    }

    /// <param name="condition">Which purchases; never a text from outside.</param>
    /// <param name="values">What the condition speaks of.</param>
    private void Deliver(string condition, params ReadOnlySpan<object?> values)
    {
        var purchases = _database.Read(
            $"SELECT id, product, data, code FROM purchases WHERE {condition} ORDER BY time",
            row => new StorePurchase
            {
                transactionId = row.GetString(0),
                productId = row.GetString(1),
                purchaseData = row.GetString(2),
                validationCode = row.GetString(3),
            },
            values);
        purchases.ForEach(_listener!.ProcessPurchase);
    }

    private bool IsOwned(string productId) =>
        _database.Ask("SELECT id FROM purchases WHERE product = @0 AND NOT isConfirmed", productId) != null
        || GetSubscription(productId) != null;

    /// <summary>Writes down a purchase and what proves it. Gives the store's name for it.</summary>
    private string Add(string productId, DateTime time)
    {
        var id = Guid.NewGuid().ToString("N");
        _database.Execute(
            "INSERT INTO purchases (id, product, data, code, time) VALUES (@0, @1, @2, @3, @4)",
            id, productId, JsonConvert.SerializeObject(new { orderId = id, productId }),
            Convert.ToHexString(RandomNumberGenerator.GetBytes(32)), time.ToString("O"));
        return id;
    }

    private static bool TryWrite(Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (SqliteException failure)
        {
            Log.Exception(failure);
            return false;
        }
    }
}
