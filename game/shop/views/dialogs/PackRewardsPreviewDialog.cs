using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>A look into a chest that isn't for sale here.</summary>
public sealed class PackRewardsPreviewDialog : ConfirmDialog
{
    public Image? rewardIcon;
    public PrefabAndLabelBehaviour? display;
    public ChestContents? chestContents;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        if ((options as Options)?.packRewards is not { } pack)
        {
            Log.Warning("Cannot set rewards to grant; packRewards is not set", this);
            return;
        }
        SetTitleText(pack.LocalizeName());
        ShopItemUIHelper.ShowTemplateOrIcon(display, GetChest(pack), rewardIcon, pack.GetIcon());
        chestContents?.Populate(pack);
    }

    private static SceneObject? GetChest(PackRewards pack)
    {
        var prefabs = PrefabManager.instance;
        return prefabs.GetPrefab(
            prefabs.GetPrefixedPrefabName("ChestClose_", pack.rarity.ToString(), suppressDebugLog: true, pack.gameMode), suppressDebugLog: true);
    }

    public new sealed class Options : ConfirmDialog.Options
    {
        public PackRewards? packRewards;
    }
}
