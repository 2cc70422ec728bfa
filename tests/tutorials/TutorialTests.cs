using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;

namespace Moonforge.Tests.Tutorials;

public sealed class TutorialTests : GameTest
{
    private const string TUTORIALS = """
        [
          { "$type": "FTUETutorialConfig", "name": "FTUETutorialIntroduction", "typeName": "Guide" },
          { "name": "FTUETutorialAutomation", "typeName": "Guide",
            "prereqs": [{ "$type": "TutorialFinishedPrerequisite", "name": "FTUETutorialIntroduction" }] },
          { "name": "Lost", "typeName": "UserModel" },
          { "name": "Elsewhere", "typeName": "Guide", "gameMode": "UserEvent" },
          { "$type": "TutorialStepConfig", "name": "Chain", "typeName": "Guide", "tutorialTrackingName": "Chain" }
        ]
        """;

    public TutorialTests() => TutorialManager.s_tutorialTypes[nameof(Guide)] = typeof(Guide);

    private static TutorialManager Tutorials => TutorialManager.instance;

    [Fact]
    public void Newcomers_are_led_from_one_tutorial_to_the_next()
    {
        Load("[]");
        var finished = new List<string?>();
        TutorialManager.onFinishTutorialEvent += Listen;

        var introduction = Tutorials.TryTriggerFTUE()!;
        Assert.Equal(["FTUETutorialIntroduction", "Chain"], Tutorials.activeTutorials.Keys);
        Assert.Null(Tutorials.TryTriggerTutorial("FTUETutorialIntroduction"));
        Assert.Equal(2, Tutorials.GetInescapableTutorialCount());
        introduction.OnFinished(track: true);
        Frames(1);
        Assert.False(introduction.Exists());
        Assert.Equal((true, false), (Tutorials.IsIntroductionFTUEFinished(), Tutorials.IsFTUEFinished()));

        // What was broken off comes again.
        Assert.Equal("FTUETutorialAutomation", Tutorials.TryTriggerFTUE()?.config?.name);
        Tutorials.GetActiveTutorial("FTUETutorialAutomation")!.OnFinished(track: false);
        Assert.NotNull(Tutorials.TryTriggerTutorial("FTUETutorialAutomation"));
        TutorialManager.onFinishTutorialEvent -= Listen;
        Assert.Equal(["FTUETutorialIntroduction", "FTUETutorialAutomation"], finished);
        Assert.Equal(["tutorial_FTUETutorialIntroduction"], User.flags.Keys);

        void Listen(BaseTutorial tutorial) => finished.Add(tutorial.config?.name);
    }

    [Fact]
    public void Tutorials_that_cant_start_do_no_harm()
    {
        Load("[]");
        Assert.All(["Lost", "Elsewhere", "Nowhere"], name => Assert.Null(Tutorials.TryTriggerTutorial(name)));
        Assert.Equal(
            [
                "Cannot trigger tutorial; invalid tutorial type UserModel",
                "Cannot get tutorial config; tutorial not found Nowhere.",
                "Cannot trigger tutorial; missing tutorial config Nowhere",
            ],
            Complaints);
    }

    [Fact]
    public void Switched_off_tutorials_count_as_finished()
    {
        Load("""[{ "$type": "DisabledPrerequisite" }]""");
        Assert.Null(Tutorials.TryTriggerFTUE());
        Assert.True(Tutorials.IsFTUEFinished());
        Assert.True(new TutorialFinishedPrerequisite { name = "Nowhere" }.Check());
        Assert.False(new TutorialFinishedPrerequisite { name = "Chain", finished = false }.Check());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Developers_skip_what_leads_newcomers()
    {
        Load("[]");
        Tutorials.TryTriggerFTUE();
        Tutorials.SkipFTUE();
        Assert.Empty(Tutorials.activeTutorials);
        Assert.Equal(["tutorial_FTUETutorialIntroduction"], User.flags.Keys);
        Assert.True(new TutorialFinishedPrerequisite { name = "Chain" }.TryValidate());
        Assert.True(Tutorials.IsTutorialFinished("Chain"));
    }

    public override void Dispose()
    {
        TutorialManager.s_tutorialTypes.Remove(nameof(Guide));
        base.Dispose();
    }

    private void Load(string prereqs)
    {
        using var files = new DataFiles();
        files.Write("data/config/TutorialsConfig.json", $$"""{ "prereqs": {{prereqs}}, "tutorials": {{TUTORIALS}} }""");
        Tutorials.StartSteps(Tutorials.PreInitialize());
        Frames(2);
    }

    private sealed class Guide : BaseTutorial
    {
        public override IEnumerator<Wait> Initialize()
        {
            initialized = true;
            return base.Initialize();
        }
    }
}
