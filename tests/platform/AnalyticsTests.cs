using Halvix;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using Moonforge.Platform;
using Moonforge.Purchases;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Platform;

public sealed class AnalyticsTests : StartedGameTest
{
    [Fact]
    public void A_record_keeps_the_values_of_its_moment_until_the_publisher_can_have_it()
    {
        StartGame();
        PivoraManager.instance.Reset();
        var record = new EconomyAnalyticsEvent { type = "Test" };
        ResourceManager.instance.ModifyResourceAmount("Premium", 5);
        ResourceManager.instance.ModifyResourceAmount("Points", 5);
        AnalyticsHelper.TrackEvent(record);
        ResourceManager.instance.ModifyResourceAmount("Premium", 5);
        AnalyticsHelper.TrackEvent("second", null);
        Assert.DoesNotContain("second", ReadDiary());

        PivoraManager.instance.StartSteps(PivoraManager.instance.Initialize());
        Frames(20);
        AnalyticsHelper.TrackEvent("third", null);
        Assert.Matches(@"type Test, hard currency change 5\r?\n(.*\n)*.*event: second\r?\n(.*\n)*.*event: third", ReadDiary());
    }

    /// <summary>A day with everything that has a secret: a guest, a purchase, an account, a failure.</summary>
    [Fact]
    public void The_diary_tells_the_day_and_no_secret()
    {
        StartGame();
        IAPPurchase? purchase = null;
        IAPManager.instance.Purchase("StarglassPouch", "Test", bought => purchase = bought);
        WaitUntil(() => Player.FindOrNull("StorePanel") != null);
        Frames(30);
        Player.Tap("StorePanel/BuyButton");
        WaitUntil(() => purchase != null);
        var guid = SessionManager.instance.GetGuid();
        Services.Publisher.SignIn("Nell");
        WaitUntil(() => PlayFabManager.instance.authContext == AuthContext.Pivora && GameManager.IsReady());
        Log.Error("The soup is\ncold.");
        Log.Exception(new InvalidOperationException("The pot fell."));
        EndProgram();

        var diary = ReadDiary();
        string[] secrets = [guid, Services.Publisher.authToken!, purchase!.validationCode!, purchase.purchaseData!, purchase.transactionId!];
        Assert.DoesNotContain("", secrets);
        Assert.DoesNotContain(secrets, diary.Contains);
        Assert.Matches(@"purchase: moonforge\.starglass_pouch SUCCESS: .*hard currency change 550", diary);
        Assert.Contains("remote log: Error: The soup is cold.", diary);
        Assert.Matches(@"crash report: InvalidOperationException: The pot fell\. \(.*playFabId \w+", diary);
        Assert.Matches(@"player: .*hard currency balance 570", diary);
        Assert.Matches(@"reminder: .* Rulfin kept your lamp lit all night\.", diary);
        Assert.All(
            diary.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries),
            line => Assert.Matches(@"^(\w+, \d+ \w+ \d{4}|\d\d:\d\d:\d\d [\w ]+: \S.*)$", line));
    }

    [Fact]
    public void Before_the_game_is_ready_the_publisher_is_told_what_it_heard_last()
    {
        Assert.Equal(["game_mode", "device_quality"], PivoraCommonPropsHelper.GetCommonProps().Keys);
        StartGame();
        var props = PivoraCommonPropsHelper.GetCommonProps();
        Assert.Equal("20", props["hard_currency_balance"]);
        ResourceManager.instance.ModifyResourceAmount("Premium", 5);
        EndProgram();
        Assert.Equal("25", PivoraCommonPropsHelper.GetCommonProps()["hard_currency_balance"]);

        PlayerPrefsHelper.SetString("CommonProps", "{broken");
        Assert.Equal(2, PivoraCommonPropsHelper.GetCommonProps().Count);
        Assert.Single(Errors);
    }

    private static string ReadDiary()
    {
        using var file = new StreamReader(new FileStream(UserFolder.PathOf("services.log"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return file.ReadToEnd();
    }
}
