using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>Knows which offers the player can have now, and brings them to the board.</summary>
public sealed partial class AdHocRewardManager : ResettableManager<AdHocRewardManager>
{
    private readonly Dictionary<string, AdHocOfferState> m_offerCache = [];

    /// <summary>An offer has been used or has gone.</summary>
    public static event Action<string>? onActiveAdHocRewardStatusChange;

    public AdHocRewardConfig? config { get; private set; }

    public override IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetAdHocRewardConfig(), config, this);
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        m_offerCache.Clear();
        m_offerQueue.Clear();
        RegisterAdHocAdGameboardLocations([]);
        RegisterAdHocTradeGameboardLocations([]);
        foreach (var offer in (config?.offers ?? []).Where(offer => !string.IsNullOrEmpty(offer?.name)))
        {
            m_offerCache[offer.name!] = AdHocOfferState.Inactive;
            if (IsEnabled())
                TryUpdateAdHocRewardState(offer.name!);
        }
        initialized = true;
        yield return Wait.NextFrame;
    }

    public bool IsEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    public AdHocOfferConfig? GetOffer(string? name) =>
        string.IsNullOrEmpty(name) ? null : config?.offers?.Find(offer => offer?.name == name);

    /// <summary>The first of several variants that the player may have.</summary>
    public AdHocOfferConfig? GetEligibleOfferThatContains(string text) => config?.offers?.Find(
        offer => offer?.name?.Contains(text, StringComparison.Ordinal) == true && PrerequisiteHelper.CheckPrerequisites(offer.prereqs));

    public int GetOfferPeriod(string name) => GetOffer(name)?.offerPeriod ?? 0;

    public int GetCooldownPeriod(string name) => GetOffer(name)?.cooldownPeriod ?? 0;

    public int GetPercentChanceToSupress(string name) => GetOffer(name)?.percentChanceToSuppress ?? 0;

    public float GetFeatureButtonFidgetDelayTime(string name) => GetOffer(name)?.fidgetDelayTime ?? float.MaxValue;

    public AdHocOfferState GetAdHocOfferState(string name) => m_offerCache.GetValueOrDefault(name);

    public bool IsOfferActive(string name) => GetAdHocOfferState(name) == AdHocOfferState.Active;

    public bool IsOfferEligible(string name) => GetOffer(name) is { } offer && PrerequisiteHelper.CheckPrerequisites(offer.prereqs);

    /// <summary>The price of an exchange that is open, after so many seconds away; 0 of any other.</summary>
    public int GetInterpolatedExchangeAmount(string name, float x) =>
        IsOfferActive(name) && GetOffer(name) is AdHocExchangeOfferConfig { segments: { } segments }
            ? (int)MathF.Round(new LinearInterpolation { points = segments }.InterpolateAndClampMaxX(x))
            : 0;
}
