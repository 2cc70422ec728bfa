using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Hud;
using Moonforge.LiveOps;
using Moonforge.Production;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.LiveOps;

/// <summary>What is new, what stands in the paper, and what in the handbook.</summary>
public sealed class NewsTests : StartedGameTest
{
    private const int REPEAT = 3600;

    private static NewsManager News => NewsManager.instance;

    [Fact]
    public void News_are_told_once_after_a_start_until_they_are_news_again()
    {
        Publish("""
            {"messageID":"Soup","messageBodyKey":"NewsBody_FreeChest","deepLinkTarget":"Inbox"},
            {"messageID":"Silent","prereqs":[{"$type":"DisabledPrerequisite"}]},
            {"messageID":"Stars","messageBodyKey":"Stars!"}
            """);
        StartGame();
        WaitUntil(() => Dialog is NewsDialog);
        Frames(30);
        Assert.Equal(["Have a look"], Player.ReadTexts("LinkButton"));
        Assert.Null(Player.FindOrNull("ContinueButton"));
        Player.Tap("NextButton");
        Frames(90);
        Assert.Contains("Stars!", Player.ReadTexts("DialogCanvas"));
        Player.Tap("ContinueButton");
        Frames(90);
        Assert.Null(Dialog);

        Return(REPEAT - 60);
        Assert.Null(Dialog);
        Return(120);
        Assert.IsType<NewsDialog>(Dialog);
        Frames(30);
        Player.Tap("LinkButton");
        Frames(60);
        Assert.IsType<InboxDialog>(Dialog);
        Player.Tap("CloseButton");
        Frames(60);
        Assert.Null(Dialog);

        // What is no longer told is forgotten.
        Assert.Contains("NewsMessageSeenTime_Stars", User!.timers.Keys);
        Publish("");
        RestartProgram();
        Assert.DoesNotContain(User!.timers.Keys, key => key.StartsWith("NewsMessageSeenTime_"));
    }

    [Fact]
    public void A_sign_beside_the_road_waits_for_a_tap()
    {
        Publish("""{"messageID":"Dock","messageBodyKey":"NewsBody_CometDock","nativeBannerPrefabName":"CometDockBanner"}""");
        StartGame();
        var places = ViewManager.instance.GetGameboard()!.Object.GetComponentsBelow<CrossPromotionLocator>(includeInactive: true);
        var place = Assert.Single(places);
        WaitUntil(() => place.IsActive());
        Assert.Null(Dialog);
        place.button!.OnClick();
        Frames(60);
        Assert.False(place.IsActive());
        Assert.Contains(Player.ReadTexts("DialogCanvas"), text => text.Contains("Comet Dock"));
        ViewManager.instance.CloseAllDialogs();
        Frames(60);
        Assert.False(place.IsActive());
        Time.Advance(REPEAT + 1);
        WaitUntil(() => place.IsActive());
    }

    [Fact]
    public void Every_message_that_ships_can_be_read_and_leads_somewhere()
    {
        Services.Backend.SetTitleData("NewsPayload", null);
        StartGame();
        var messages = News.messages.Concat(News.crossPromotionMessages).ToList();
        Assert.NotEmpty(messages);
        Assert.All(messages, message =>
        {
            Assert.True(LocalizationManager.instance.HasText(message.messageBodyKey!));
            Assert.NotNull(SpriteLibrary.Find(message.bannerAssetName!));
            Assert.True(message.deepLinkTarget is null or "Inbox" or "WorldMapScreen" || ShopCategory.Contains(message.deepLinkTarget));
            Assert.True(message.nativeBannerPrefabName == null || PrefabManager.instance.GetPrefab(message.nativeBannerPrefabName) != null);
        });
    }

    [Theory]
    [InlineData("no json")]
    [InlineData("[1]")]
    [InlineData("""{"config":5,"messages":[7,{"messageID":{}}]}""")]
    [InlineData("""{"config":{},"messages":[{"messageID":"A"}]}""")]
    public void Without_settings_there_is_no_news(string payload)
    {
        Services.Backend.SetTitleData("NewsPayload", payload);
        StartGame();
        Frames(60);
        Assert.False(News.isReady);
        Assert.Null(Dialog);
    }

    [Fact]
    public void The_paper_is_marked_until_its_newest_story_was_read()
    {
        StartGame();
        var paper = GameNewsManager.instance;
        Assert.False(paper.HasUnseenArticles());
        paper.SetLastSeenArticle("Soup");
        ViewManager.instance.StackDialog<SettingsDialog>()!.Populate();
        Frames(90);
        Assert.NotNull(Player.FindOrNull("GameNewsButton/RedDot"));
        Player.Tap("GameNewsButton");
        Frames(60);
        Assert.Equal(["Market", "Soup", "FirstLamp"], ((GameNewsDialog)Dialog!).GetCellIds());
        Player.Tap("CloseButton");
        WaitUntil(() => Player.FindOrNull("GameNewsButton") != null && Player.FindOrNull("GameNewsButton/RedDot") == null);
    }

    [Fact]
    public void The_handbook_goes_round()
    {
        StartGame();
        ViewManager.instance.StackDialog<SettingsDialog>()!.Populate();
        Frames(60);
        Player.Tap("GameHelpButton");
        Frames(60);
        Assert.Contains("1 / 4", Player.ReadTexts("DialogCanvas"));
        Player.Tap("PagePanel/BackButton");
        Frames(10);
        Assert.Contains("4 / 4", Player.ReadTexts("DialogCanvas"));
        Player.Tap("PagePanel/NextButton");
        Frames(10);
        Assert.Contains("1 / 4", Player.ReadTexts("DialogCanvas"));
        Assert.Equal("light", GameHelpManager.instance.GetNextPage("unknown"));
    }

    /// <summary>Comes back some seconds later, and puts away what there is to say of that.</summary>
    private void Return(int seconds)
    {
        RestartProgram(() => Time.Advance(seconds));
        WaitUntil(() =>
        {
            if (Dialog is WelcomeBackDialog)
                ViewManager.instance.CloseAllDialogs();
            return !News.shouldDisplayMessages;
        });
    }

    private void Publish(string messages) => Services.Backend.SetTitleData(
        "NewsPayload", $$"""{"config":{"prereqs":[],"defaultTimeToRepeatSeconds":{{REPEAT}}},"messages":[{{messages}}]}""");
}
