using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Hud;

namespace Moonforge.Views;

/// <summary>How much of a resource the player has, as it changes.</summary>
public class ResourceCell : BaseCell<ResourceCell.CellData>
{
    public IconAndAmountBehaviour? iconAndAmount;

    public string? resourceName { get; private set; }

    public Action<ResourceCell>? clickListener { get; private set; }

    /// <summary>Seconds until a new balance is counted.</summary>
    public float refreshAmountDelay { get; private set; }

    public override void Populate(CellData data)
    {
        base.Populate(data);
        resourceName = data.resourceName;
        clickListener = data.clickListener;
        refreshAmountDelay = data.refreshAmountDelay;
        iconAndAmount?.iconSprite = SpriteManager.instance.GetResourceIcon(resourceName ?? "", GameManager.instance.gameMode);
        iconAndAmount?.icon?.Object.SetActive(true);
        Refresh();
    }

    public override void Refresh()
    {
        var amount = ResourceManager.instance.GetResourceAmount(resourceName ?? "", GameManager.instance.gameMode);
        iconAndAmount?.RefreshAmount(amount, refreshAmountDelay);
    }

    public void OnClick() => clickListener?.Invoke(this);

    /// <summary>Where what is paid out flies to.</summary>
    public SceneObject? GetDooberTarget() => iconAndAmount?.icon?.Object;

    protected virtual void OnResourceAmountModified(string resourceName, double value)
    {
        if (resourceName == this.resourceName)
            Refresh();
    }

    protected override void OnCreated() => ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;

    protected override void OnDestroyed() => ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;

    public sealed class CellData : ICellData
    {
        public string? resourceName;
        public Action<ResourceCell>? clickListener;
        public float refreshAmountDelay;

        public string? GetId() => resourceName;
    }
}
