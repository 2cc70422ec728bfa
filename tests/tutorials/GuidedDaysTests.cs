using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Tutorials;

/// <summary>Somebody who taps where the hand points, and plays on where there is none.</summary>
public sealed class GuidedDaysTests : NewcomerTest
{
    /// <summary>How long he plays on when there is nothing new to learn.</summary>
    private const double PATIENCE = 5 * 60;

    private const double NIGHT = 11 * 3600;

    private int m_learnedAt;
    private bool m_hasLearned;

    public GuidedDaysTests() => TutorialManager.onFinishTutorialEvent += OnFinishTutorial;

    [Fact]
    public void The_first_purchase_comes_at_once()
    {
        StartGame();
        PlayUntil(() => User!.investments.ContainsKey("LanternStall"), minutes: 10 / 60.0);
    }

    [Fact]
    public void The_hand_never_points_into_the_dark_below_the_counters()
    {
        StartGame();
        PlayUntil(IsAtGate, minutes: 5);
        var view = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        for (var position = 1f; position >= 0; position -= 0.01f)
        {
            view.VerticalPosition = position;
            Frames(1);
            Assert.True(FindHand() is { } hand && LookBelow(hand).IsAnswered, $"Nothing takes the tap with the board at {position:0.00}.");
        }

        bool IsAtGate()
        {
            // What was just tapped has its answer.
            Frames(10);
            return FindHand()?.Object.IsBelow(Player.Find("SellerLocator")) == true;
        }
    }

    /// <summary>The program ends without notice after each thing learned.</summary>
    [Fact]
    public void The_hand_leads_into_the_third_crater_however_often_the_program_is_killed()
    {
        StartGame();
        PlayUntil(() => GetLevel() == 3 && TutorialManager.instance.IsFTUEFinished(), minutes: 180);
        Assert.Empty(Errors);
    }

    public override void Dispose()
    {
        TutorialManager.onFinishTutorialEvent -= OnFinishTutorial;
        base.Dispose();
    }

    protected override void Look()
    {
        if (m_hasLearned)
            Restart(() => KillProgram());
        else if ((Looks - m_learnedAt) * LOOK > PATIENCE)
            Restart(() => EndProgram(() => Time.Advance(NIGHT)));

        if (!TryFollowHand())
            base.Look();
    }

    private void Restart(Action end)
    {
        end();
        StartGame();
        (m_hasLearned, m_learnedAt) = (false, Looks);
    }

    private void OnFinishTutorial(BaseTutorial tutorial) => m_hasLearned = true;
}
