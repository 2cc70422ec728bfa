namespace Moonforge.Trophies;

/// <summary>An amount of an event's resource, as it is.</summary>
public class EventResourceLeaderboardScore : BaseLeaderboardScore
{
    public virtual bool IsInitialized() => true;

    public override void Encrypt()
    {
        if (IsInitialized())
            base.Encrypt();
    }
}
