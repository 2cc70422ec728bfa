using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.Ads;

/// <summary>An offer that stands beside the road, and what it brings. A tap tells more of it.</summary>
public abstract class BaseOfferButton<TOffer> : BaseBehaviour
    where TOffer : AdHocOfferConfig
{
    public SceneObject? tutorialPointerTarget;
    public Image? rewardIcon;
    public Label? rewardText;

    public TOffer? offerConfig { get; private set; }

    public virtual void Populate(TOffer offer) => offerConfig = offer;

    public abstract void OnClick();
}
