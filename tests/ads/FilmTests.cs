using Moonforge.Ads;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Input;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Ads;

/// <summary>Every offer of the running game, from the tap to what its film has paid.</summary>
public sealed class FilmTests : StartedGameTest
{
    private const string LANTERN = "AdHocAdLocator1/FilmSpot(Clone)";
    private const string BIRD_OFFER = "AdHocSoftCurrencyFlyover";

    /// <summary>In the third crater everything is on offer.</summary>
    public FilmTests()
    {
        StartGame();
        PrestigeManager.instance.Prestige(2, showRewards: false);
        WaitForRestart();
    }

    private static double Sparks => ResourceManager.instance.GetResourceAmount("Workers");

    private static int Films => AdPlatformManager.instance.GetWatchedAds();

    [Fact]
    public void The_magic_lantern_pays_once_and_rests()
    {
        var sparks = Sparks;
        OpenLantern();
        Player.Tap("AcceptButton");
        SeeFilm();
        Assert.Equal((sparks + 15, 1, null, null), (Sparks, Films, Dialog, Player.FindOrNull(LANTERN)));
        Assert.Equal(1, UserManager.instance.GetCounter("SpotFilms"));
        // Comes back after its rest.
        Time.Advance(2700);
        WaitUntil(() => Player.FindOrNull(LANTERN) != null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_early_gets_nothing_and_can_try_again(bool usesKey)
    {
        var sparks = Sparks;
        OpenLantern();
        Player.Tap("AcceptButton");
        Frames(60);
        // The window was out of sight for a while.
        FrameLoop.SetPaused(true);
        Frames(10);
        FrameLoop.SetPaused(false);
        Frames(60);
        Assert.True(AudioMixer.Main.GetVolume("MusicVolume") < -60);
        Leave();
        Assert.Contains("If you leave now, there's no reward.", Player.ReadTexts("FilmPanel"));
        Leave();
        Frames(60);
        Assert.Equal((sparks, 0, null, 0), (Sparks, Films, Dialog, UserManager.instance.GetCounter("SpotFilms")));
        Assert.Equal(0, AudioMixer.Main.GetVolume("MusicVolume"));
        OpenLantern();

        void Leave()
        {
            if (usesKey)
                Player.Type(Key.Escape);
            else
                Player.Tap("FilmPanel/CloseButton");
        }
    }

    [Fact]
    public void A_film_that_can_t_be_shown_does_no_harm()
    {
        OpenLantern();
        Services.Adverts.Failure = "No signal";
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Equal((null, 0), (Dialog, Films));
        WaitUntil(() => Player.ReadTexts("ToasterPanel").Contains("The film waits for you."));

        // Nor does one that is gone when the player wants it.
        Services.Adverts.Failure = null;
        OpenLantern();
        Services.Adverts.HasFilms = false;
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Null(Dialog);

        Services.Adverts.HasFilms = true;
        OpenLantern();
        Player.Tap("AcceptButton");
        SeeFilm();
        Assert.Equal(1, Films);
    }

    /// <summary>When there is nobody to pay, since the login is being renewed, or the line is dead until the player tries again.</summary>
    [Theory]
    [InlineData(PlayFabErrorCode.ExpiredAuthToken)]
    [InlineData(PlayFabErrorCode.Unavailable)]
    public void A_film_is_paid_also_when_the_session_ends_meanwhile(PlayFabErrorCode error)
    {
        var sparks = Sparks;
        OpenLantern();
        Player.Tap("AcceptButton");
        Frames(30);
        Services.Backend.Failure = asked => asked == "UpdateUserData" ? error : null;
        SessionManager.instance.SaveUserImmediately();
        WaitUntil(() => !GameManager.IsReady());
        Services.Backend.Failure = null;
        Services.Backend.Delay = 2 * FilmPanel.Length;
        SeeFilm();
        Assert.False(GameManager.IsReady());
        Services.Backend.Delay = 0;
        if (error == PlayFabErrorCode.Unavailable)
            Player.Tap("DialogCanvas/AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        Frames(30);
        Assert.Equal((sparks + 15, 1, null), (Sparks, Films, Dialog));
    }

    [Fact]
    public void The_film_pass_pays_without_a_film()
    {
        (User!.subscriptions ??= [])["FilmPass"] = new SubscriptionModel { isActive = true };
        var sparks = Sparks;
        OpenLantern();
        Assert.Contains("Take it", Player.ReadTexts("AcceptButton"));
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Equal((sparks + 15, 0, null, null), (Sparks, Films, Dialog, Player.FindOrNull("FilmPanel")));
    }

    [Fact]
    public void Five_films_for_Sparks_are_enough_for_a_day()
    {
        var videos = RewardVideoManager.instance;
        for (var i = 0; i < 5; i++)
            See();
        Assert.False(videos.TryDisplayRewardVideo("SparksVideo", null));
        Time.Advance(86_400);
        Frames(2);
        See();
        Assert.Equal((1, 6), (UserManager.instance.GetCounter("SpotFilms"), Films));

        void See()
        {
            Assert.True(videos.TryDisplayRewardVideo("SparksVideo", null));
            SeeFilm();
        }
    }

    [Fact]
    public void An_evening_with_a_wrong_date_costs_no_films()
    {
        var (user, nextYear) = (UserManager.instance, TimeManager.instance.GetServerTime() + 365 * 86_400);
        WaitUntil(() => Player.FindOrNull(LANTERN) != null);
        AdHocRewardManager.instance.DismissAdHocReward("AdHocUpgradeCurrencyAd");
        user.SetTimer("AdHocRewardCooldownStartTimestamp_AdHocUpgradeCurrencyAd", nextYear);
        user.SetTimer("SpotFilms", nextYear);
        user.SetCounter("SpotFilms", 5);
        WaitUntil(() => Player.FindOrNull(LANTERN) != null);
    }

    [Fact]
    public void Who_sends_the_lantern_away_has_peace_and_who_waits_finds_it_again()
    {
        OpenLantern();
        Player.Tap("CancelButton");
        Frames(30);
        OpenLantern();
        Player.Tap("CloseButton");
        Frames(30);
        Assert.Null(Player.FindOrNull(LANTERN));
    }

    [Fact]
    public void Two_films_make_a_double_shift_and_then_there_is_none_for_a_while()
    {
        WaitUntil(() => Player.FindOrNull("WatchAdButton") != null);
        Assert.Equal("Watch a film", Player.ReadTexts("WatchAdButton").Single());
        Player.Tap("WatchAdButton/Sign");
        Frames(30);
        Assert.Contains(Player.ReadTexts("StackableAdsDialog"), text => text.EndsWith("Films left: 2", StringComparison.Ordinal));
        for (var i = 0; i < 2; i++)
        {
            Player.Tap("AcceptButton");
            SeeFilm();
        }
        Assert.InRange(AbilityManager.instance.GetDurationRemaining("AdInvestmentBonus"), 28_700, 28_800);
        Assert.Null(Player.FindOrNull("AcceptButton"));
        Player.Tap("ContinueButton");
        Frames(90);
        Assert.Null(Dialog);
        Assert.Equal("7h 59m", Player.ReadTexts("WatchAdButton").Single());
    }

    [Fact]
    public void What_falls_from_the_sky_is_the_players_and_a_film_adds_three_times_as_much()
    {
        var sparks = Sparks;
        WaitUntil(() => Player.FindOrNull("FilmMoth") != null);
        Frames(240);
        Player.Tap("FilmMoth");
        var loot = Sparks - sparks;
        Assert.InRange(loot, 8, 20);
        WaitUntil(() => Dialog is AdHocSoftCurrencyConfirmDialog);
        Frames(30);
        // A look at the film pass changes nothing.
        var words = Assert.Single(Player.ReadTexts("MessageText"));
        Player.Tap("GoVIPButton");
        Frames(30);
        Dialog!.Close();
        Frames(30);
        Assert.Equal([words], Player.ReadTexts("MessageText"));
        Player.Tap("AcceptButton");
        SeeFilm();
        Assert.Equal(sparks + 4 * loot, Sparks);
        Assert.Contains($"{3 * loot}", Player.ReadTexts("RewardDisplay"));
        Player.Tap("CancelButton");
        Frames(30);
        Assert.Null(Dialog);
    }

    [Fact]
    public void Nobody_flies_by_while_something_else_goes_on()
    {
        WaitUntil(() => Player.FindOrNull("FilmMoth") != null);
        ViewManager.instance.DismissAllInteractiveDoobers();
        DialogHelper.DisplayAlertDialog("ConnectionError");
        Time.Advance(3600);
        Frames(900, 1.0 / 30);
        Assert.True(AdHocRewardManager.instance.IsOfferActive(BIRD_OFFER));
        Assert.Equal(0, ViewManager.instance.GetNumInteractableDoobersOnScreen());
        ViewManager.instance.CloseAllDialogs();
        WaitUntil(() => ViewManager.instance.GetNumInteractableDoobersOnScreen() > 0);

        // A dialog that opens right after the tap is not pushed aside.
        Frames(240);
        Player.Tap(Player.FindOrNull("FilmMoth") != null ? "FilmMoth" : "ParcelMoth");
        DialogHelper.DisplayAlertDialog("ConnectionError");
        Frames(60);
        Assert.Equal(typeof(ConfirmDialog), Dialog?.GetType());
    }

    [Fact]
    public void What_came_in_can_be_doubled_for_a_film()
    {
        var points = ResourceManager.instance.GetResourceAmount("Points");
        Assert.True(IdleManager.instance.TryDisplayWelcomeBackDialog(new() { ["Points"] = 1200 }, 3600));
        Frames(60);
        Player.Tap("FirstProductionMultiplierButton");
        SeeFilm();
        Assert.Equal(points + 1200, ResourceManager.instance.GetResourceAmount("Points"));
        Assert.Null(Player.FindOrNull("FirstProductionMultiplierButton"));
        Assert.Null(Player.FindOrNull("SecondProductionMultiplierButton"));
    }

    [Fact]
    public void The_trader_takes_only_what_can_be_spared()
    {
        const string trader = "AdHocTradeLocator1/TradeSpot(Clone)";
        var workers = WorkerManager.instance;
        Assert.Null(Player.FindOrNull(trader));
        workers.ModifyWorkerCards("Nell", 100);
        WaitUntil(() => Player.FindOrNull(trader) != null);
        var (sparks, cards) = (Sparks, workers.GetWorkerCards("Nell"));
        Player.Tap(trader + "/Reward");
        Frames(30);
        // By now somebody else has more to spare than the one in the picture.
        workers.ModifyWorkerCards("Bram", 200);
        Player.Tap("AcceptButton");
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Equal((sparks + 20, cards - 10, null), (Sparks, workers.GetWorkerCards("Nell"), Player.FindOrNull(trader)));
    }

    private void OpenLantern()
    {
        WaitUntil(() => Player.FindOrNull(LANTERN) != null);
        Frames(30);
        Player.Tap(LANTERN + "/Reward");
        Frames(30);
        Assert.IsType<AdHocUpgradeCurrencyConfirmDialog>(Dialog);
    }

    /// <summary>To its end, and until what follows it is there.</summary>
    private void SeeFilm() => Frames((int)(FilmPanel.Length + 4) * 3, 1.0 / 3);
}
