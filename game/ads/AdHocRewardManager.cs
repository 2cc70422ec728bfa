using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Ads;

/// <summary>Knows which offers the player can have now. So far there is the one for what came in over night.</summary>
public sealed partial class AdHocRewardManager : BaseManager<AdHocRewardManager>
{
    private readonly Dictionary<string, AdHocOfferState> m_offerCache = [];

    /// <summary>An offer has been used or has gone.</summary>
    public static event Action<string>? onActiveAdHocRewardStatusChange;

    public AdHocRewardConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetAdHocRewardConfig(), config, this);
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        m_offerCache.Clear();
        m_offerQueue.Clear();
        foreach (var offer in (config?.offers ?? []).Where(offer => !string.IsNullOrEmpty(offer?.name)))
        {
            m_offerCache[offer.name!] = AdHocOfferState.Inactive;
            if (IsEnabled())
                TryUpdateAdHocRewardState(offer.name!);
        }
        initialized = true;
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Reset(bool initialize)
    {
        initialized = false;
        yield return StartSteps(initialize ? Initialize() : PreInitialize());
    }

    public bool IsEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    public AdHocOfferConfig? GetOffer(string? name) =>
        string.IsNullOrEmpty(name) ? null : config?.offers?.Find(offer => offer?.name == name);

    public AdHocOfferState GetAdHocOfferState(string name) => m_offerCache.GetValueOrDefault(name);

    public bool IsOfferActive(string name) => GetAdHocOfferState(name) == AdHocOfferState.Active;

    public bool IsOfferEligible(string name) => GetOffer(name) is { } offer && PrerequisiteHelper.CheckPrerequisites(offer.prereqs);

    /// <summary>The price of an exchange that is open, after so many seconds away; 0 of any other.</summary>
    public int GetInterpolatedExchangeAmount(string name, float x) =>
        IsOfferActive(name) && GetOffer(name) is AdHocExchangeOfferConfig { segments: { } segments }
            ? (int)MathF.Round(new LinearInterpolation { points = segments }.InterpolateAndClampMaxX(x))
            : 0;
}
