using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;

namespace Moonforge.Tests.Prestige;

/// <summary>Somebody who doesn't care what he is told, and finds his way all the same.</summary>
public sealed class FirstDaysTests : NewcomerTest
{
    [Fact]
    public void From_the_first_lantern_into_the_second_crater_and_back_after_a_night()
    {
        StartGame();
        PlayUntil(() => GetLevel() == 2 && TutorialManager.instance.IsIntroductionFTUEFinished(), minutes: 60);
        Assert.InRange(Looks * LOOK / 60, 20, 45);
        PlayUntil(() => Dialog == null && IsEverythingAutomated(), minutes: 25);

        var points = User!.resources["Points"];
        RestartProgram(() => Time.Advance(8 * 3600));
        Frames(60);
        var greeting = Assert.IsType<WelcomeBackDialog>(Dialog).options!;
        Assert.InRange(greeting.offlineTime, 8 * 3600, 8 * 3600 + 60);
        var earned = greeting.resourcesEarned["Points"];
        Assert.InRange(earned, 1, double.MaxValue);
        Assert.InRange(User!.resources["Points"], points + earned, double.MaxValue);
        Player.Tap("ContinueButton");
        Frames(30);
        Assert.Null(Dialog);
        Assert.Empty(Errors);
    }
}
