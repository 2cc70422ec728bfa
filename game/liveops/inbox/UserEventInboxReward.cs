namespace Moonforge.LiveOps;

/// <summary>Says which run of an event it comes from.</summary>
public class UserEventInboxReward : InboxReward
{
    protected override List<string> GetTags()
    {
        var run = UserEventManager.instance.GetEligibleScheduleName();
        return [InboxTag.EVENT_REWARD, .. run == null ? Array.Empty<string>() : [run], .. tags ?? []];
    }
}
