using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Platform;

public sealed class RatingTests : StartedGameTest
{
    public RatingTests() => StartGame();

    [Fact]
    public void Who_knows_the_game_is_asked_after_a_quest_and_not_again_for_months()
    {
        Claim(TrophyType.QUEST);
        CloseDialogs(1);
        Assert.Null(Dialog);

        User!.prestigeModel.prestigeLevel = 4;
        Claim(TrophyType.TROPHY);
        CloseDialogs(1);
        Assert.Null(Dialog);
        Claim(TrophyType.QUEST);
        CloseDialogs(2);
        Assert.IsType<NarratorConfirmDialog>(Dialog);
        Assert.Equal(1, RatingsManager.instance.GetPrompts());

        Tap("AcceptButton");
        Tap("AcceptButton");
        Assert.Null(Dialog);
        Assert.Equal("https://moonforge.example/rate?game=moonforge", Player.Find("PagePanel").GetComponent<PagePanel>()!.AddressText!.Text);
        Tap("PagePanel/BackButton");

        Claim(TrophyType.QUEST);
        CloseDialogs(1);
        Assert.Null(Dialog);
        RatingsManager.instance.SetLastPromptTime(TimeManager.instance.GetServerTime() - (120 * 86_400));
        Claim(TrophyType.QUEST);
        CloseDialogs(1);
        Assert.IsType<NarratorConfirmDialog>(Dialog);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_does_not_like_it_is_asked_why()
    {
        User!.prestigeModel.prestigeLevel = 4;
        Assert.True(RatingsManager.instance.TryShowRatingsDialog());
        Tap("CancelButton");
        Tap("CancelButton");
        Assert.Contains("https://moonforge.example/help?game=moonforge", Player.ReadTexts("PagePanel"));
    }

    [Fact]
    public void A_question_that_nobody_would_see_waits()
    {
        User!.prestigeModel.prestigeLevel = 4;
        Claim(TrophyType.QUEST);
        DialogHelper.DisplayAlertDialog("", "");
        SessionManager.instance.StartSteps(SessionManager.instance.DisplayRestartAlert("ConnectionError"));
        Frames(60);
        Assert.IsType<ConfirmDialog>(Dialog);
        Assert.Equal(0, RatingsManager.instance.GetPrompts());
    }

    private static void Claim(string type) =>
        TrophyManager.instance.SetClaimedTier(TrophyManager.instance.GetTrophyConfigsByType(type)![0].GetName(), type, 1);

    /// <summary>The question waits for the last of them.</summary>
    private void CloseDialogs(int count)
    {
        for (var i = 0; i < count; i++)
            DialogHelper.DisplayAlertDialog("", "", hideCurrentDialog: true);
        for (var i = 0; i < count; i++)
        {
            Assert.IsType<ConfirmDialog>(Dialog);
            Tap("DialogCanvas/AcceptButton");
        }
    }

    private void Tap(string button)
    {
        Frames(30);
        Player.Tap(button);
        Frames(30);
    }
}
