using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tutorials;

namespace Moonforge.Tests.Harness;

/// <summary>Events that only a test knows.</summary>
internal static class TestEvents
{
    /// <summary>Opens a run for the player, who needn't have come far and has heard of it. Its settings are empty.</summary>
    public static UserEventTemplateConfig Open(string name)
    {
        var events = UserEventManager.instance;
        var template = new UserEventTemplateConfig { name = name };
        events.templateConfigsByName[name] = template;
        events.scheduleConfigsByName[name] = new UserEventScheduleConfig
        {
            name = name,
            templateName = name,
            prereqs = [new EndPrerequisite { date = "2037-01-01" }],
        };
        events.SetEventUserModel(name, new UserModel());
        events.config?.unlockLevel = 0;
        UserManager.instance.SetFlag("HasSeenEventInterstitial_" + name, true, GameMode.Default);
        UserManager.instance.SetFlag("tutorial_" + TutorialName.FTUEIntroduction, true, GameMode.Default);
        return template;
    }
}
