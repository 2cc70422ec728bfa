using System.Globalization;
using Moonforge.Engine.Time;
using Moonforge.Purchases;

namespace Moonforge.Services;

/// <summary>
/// What is paid by the month goes on until the player ends it, and then for the rest of its month. Whoever stays away for a
/// whole month more pays for no other.
/// </summary>
public sealed partial class LocalStore
{
    private static readonly TimeSpan s_term = TimeSpan.FromDays(30);

    public IReadOnlyList<StoreProduct> RunningSubscriptions => [.. _products.Where(product => GetSubscription(product.id) != null)];

    public StoreSubscription? GetSubscription(string productId)
    {
        if (!IsSubscription(productId) || FindTime("SELECT max(time) FROM purchases WHERE product = @0", productId) is not { } start)
            return null;
        var cancelDate = FindTime("SELECT time FROM endings WHERE product = @0", productId);
        if (start + s_term <= Clock.UtcNow && cancelDate == null)
        {
            start += s_term;
            if (start + s_term > Clock.UtcNow)
                Renew(productId, start);
        }
        return start + s_term <= Clock.UtcNow
            ? null
            : new() { isSubscribed = true, isAutoRenewing = cancelDate == null, expireDate = start + s_term, cancelDate = cancelDate };
    }

    /// <summary>There will be no other month, or there will be after all.</summary>
    public void SetRenewing(string productId, bool isRenewing) => TryWrite(() => _database.Execute(
        isRenewing ? "DELETE FROM endings WHERE product = @0" : "INSERT OR REPLACE INTO endings (product, time) VALUES (@0, @1)",
        productId, Clock.UtcNow.ToString("O")));

    private void Renew(string productId, DateTime start)
    {
        var id = "";
        if (TryWrite(() => id = Add(productId, start)))
            Answer(() => Deliver("id = @0 AND NOT isConfirmed", id));
    }

    private bool IsSubscription(string productId) =>
        _products.Any(product => product.id == productId && product.type == StoreProductType.Subscription);

    private DateTime? FindTime(string query, string productId) =>
        DateTime.TryParse(_database.Ask(query, productId) as string, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : null;
}
