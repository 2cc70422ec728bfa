using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Hud;

/// <summary>How much of a resource the player has.</summary>
public sealed class HUDResourcePanel : BaseBehaviour
{
    public IconAndAmountBehaviour? resourceLabel;

    public string? resourceName { get; private set; }

    public void Populate(string? resourceName)
    {
        this.resourceName = resourceName;
        resourceLabel?.iconSprite = SpriteManager.instance.GetResourceIcon(resourceName ?? "");
    }

    public void RefreshAmount(float delay) =>
        resourceLabel?.RefreshAmount(ResourceManager.instance.GetResourceAmount(resourceName ?? ""), delay);

    /// <summary>Where what was earned lands.</summary>
    public SceneObject? GetDooberTarget() => resourceLabel?.icon?.Object;
}
