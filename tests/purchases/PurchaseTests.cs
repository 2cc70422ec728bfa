using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Purchases;

/// <summary>Nobody pays for nothing, and nobody gets anything twice.</summary>
public sealed class PurchaseTests : StartedGameTest
{
    private const string Pouch = "StarglassPouch";

    private readonly List<bool> _outcomes = [];
    private readonly double _firstStarglass;

    public PurchaseTests()
    {
        StartGame();
        _firstStarglass = Starglass;
    }

    private static double Starglass => ResourceManager.instance.GetResourceAmount("Premium");

    private static int Counter(string name) => UserManager.instance.GetCounter(name, GameMode.Default);

    [Theory]
    [InlineData("BuyButton", true)]
    [InlineData("CancelButton", false)]
    [InlineData("FailButton", false)]
    [InlineData("CloseButton", false)]
    public void A_purchase_ends_as_the_player_says(string button, bool isPaid)
    {
        Buy(Pouch);
        IAPManager.instance.Purchase(Pouch, null, _ => Assert.Fail("One at a time."));
        Answer(button);
        WaitUntil(() => _outcomes.Count > 0);
        Assert.Equal([isPaid], _outcomes);
        AssertBought(isPaid ? 1 : 0);
        Assert.False(IAPManager.instance.HasPendingPurchase());
        Assert.Null(Dialog);

        Buy(Pouch);
        Answer("BuyButton");
        WaitUntil(() => _outcomes.Count > 1);
        AssertBought(isPaid ? 2 : 1);
        Assert.Empty(Errors);
    }

    /// <summary>How far the purchase has come when somebody pulls the plug, and whether it was paid by then.</summary>
    [Theory]
    [InlineData("asked", false)]
    [InlineData("paid", true)]
    [InlineData("checked", true)]
    [InlineData("granted", true)]
    [InlineData("saved", true)]
    [InlineData("consumed", true)]
    public void Whatever_is_paid_for_arrives_once_also_when_the_program_is_killed(string point, bool isPaid)
    {
        Buy(Pouch);
        if (point != "asked")
        {
            StopAt(point);
            Answer("BuyButton");
            Frames(30);
        }
        Assert.Equal(point is "granted" or "saved" or "consumed" ? 550 : 0, Starglass - _firstStarglass);

        KillProgram();
        StartGame();
        WaitUntil(() => !IAPManager.instance.HasPendingPurchase());
        Frames(60);
        AssertBought(isPaid ? 1 : 0);
        Assert.Equal(isPaid, User!.pendingPurchaseProductId == null && User.pendingPurchases!.Count == 0);

        RestartProgram();
        Frames(60);
        AssertBought(isPaid ? 1 : 0);
        Assert.Null(Dialog);
    }

    private void StopAt(string point)
    {
        if (point == "paid")
            Services.Store.Delay = double.PositiveInfinity;
        Services.Backend.Failure = operation =>
        {
            if ((point, operation) is ("checked", "ProvisionPurchase") or ("saved", "UpdateUserData"))
                Services.Backend.Delay = 1000;
            return (point, operation) is ("granted", "UpdateUserData") ? PlayFabErrorCode.Unavailable : null;
        };
    }

    private void Buy(string bundle)
    {
        IAPManager.instance.Purchase(bundle, "Test", purchase => _outcomes.Add(purchase.succeeded));
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
    }

    private void Answer(string button)
    {
        Frames(30);
        Player.Tap("StorePanel/" + button);
    }

    private void AssertBought(int count)
    {
        Assert.Equal(550 * count, Starglass - _firstStarglass);
        Assert.Equal(count, Counter("IAPPurchase_" + Pouch));
        Assert.Equal(499 * count, Counter("RealMoneySpent"));
        Assert.Equal(count, User!.realMoneyCacheData?.Count ?? 0);
        Assert.Equal(count > 0, IAPManager.instance.GetIsPayer());
    }
}
