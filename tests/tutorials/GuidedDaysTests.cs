using Moonforge.Tests.Harness;
using Moonforge.Tutorials;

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
