namespace Moonforge.Trophies;

/// <summary>Base of objectives that count the tiers of a type.</summary>
public abstract class BaseTrophiesObjective : BaseObjective
{
    /// <summary>See <see cref="TrophyType"/>.</summary>
    public string? trophyType;

    public override string GetLocalizationKey() =>
        string.IsNullOrEmpty(localizationKey) ? $"{GetType().Name}_{trophyType}" : localizationKey;

    protected double Count(Func<string, int> getCount) =>
        IsSet(!string.IsNullOrEmpty(trophyType), nameof(trophyType)) ? getCount(trophyType!) : 0;
}
