using Halvix;
using Moonforge.Board;

namespace Moonforge.Ads;

/// <summary>A place beside the road at which an offer stands while the player can have it.</summary>
public abstract class BaseOfferLocator<TOffer> : BaseLocator
    where TOffer : AdHocOfferConfig
{
    public BaseOfferButton<TOffer>? buttonPrefab;

    public BaseOfferButton<TOffer>? button { get; private set; }

    public bool isTaken => button.Exists();

    public void Populate(TOffer offer)
    {
        Deactivate();
        button = SceneObjectUtil.AddChildComponent(Object, buttonPrefab);
        button?.Populate(offer);
    }

    public void Deactivate()
    {
        if (button.Exists())
            button.Object.DestroyNow();
        button = null;
    }
}
