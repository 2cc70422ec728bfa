namespace Moonforge.Economy;

/// <summary>Base of every kind of loot.</summary>
public abstract class BaseLoot : ILoot
{
    public const string GET_REWARD_FIELD_WARNING = "Cannot get reward for {0}; \"{1}\" field is not set.";

    public virtual IReward? GetReward() => null;

    public virtual bool IsLimited() => false;

    public virtual bool HasReachedLimit() => false;

    /// <summary>Whether a setting that the kind needs was given; logs the standard warning when not.</summary>
    protected bool IsSet(bool given, string field)
    {
        if (!given)
            Log.Warning(string.Format(GET_REWARD_FIELD_WARNING, GetType().Name, field));
        return given;
    }
}
