using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Prestige;

/// <summary>Where the town goes next, and what it gains there.</summary>
public sealed class PrestigeConfirmDialog : ConfirmDialog
{
    private const float COUNT_DELAY = 0.4f;
    private const float COUNT_TIME = 0.6f;

    public Label? currentPrestigeLevelEffectBonusText;
    public Label? nextPrestigeLeveEffectBonusText;
    public Label? nextPrestigeLevelText;
    public Label? rewardCrateRarityText;
    public Image? nextDistrictIcon;
    public Image? nextInvestmentIcon;
    public Image? sellerIcon;

    /// <summary>Where the guide points.</summary>
    public SceneObject? tutorialPointerTarget;

    private static PrestigeManager prestige => PrestigeManager.instance;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        var nextLevel = prestige.GetTotalPrestigeLevel() + 1;
        currentPrestigeLevelEffectBonusText?.Text = GetBonusValueText(prestige.GetTotalProductionMultiplier());
        if (prestige.GetLevelConfig(nextLevel) is { } next)
            PopulateNextLevel(next);
        else
            Log.Warning($"Cannot populate {GetType().Name}; nextLevelConfig is not set", this);
        nextPrestigeLevelText?.Text = Localize("NewTownRewardLine1", new() { ["level"] = nextLevel.ToString() });
        nextDistrictIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("DistrictIcon_", nextLevel.ToString());
        nextInvestmentIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("InvestmentPreview_", nextLevel.ToString());
        sellerIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite(
            "PrestigeConfirmDialog_SellerIcon_", prestige.GetActiveConfigSellerType().ToString());
        PopulateCrate();
    }

    public override void OnAcceptButtonClick()
    {
        if (isClosing)
            return;
        base.OnAcceptButtonClick();
        AudioManager.instance.PlayEffect("CraftingConfirmed");
    }

    /// <summary>The new bonus counts up from the present one.</summary>
    private void PopulateNextLevel(PrestigeLevelConfig next)
    {
        var (from, to) = (prestige.GetTotalProductionMultiplier(), PrestigeManager.GetProductionMultiplier(next));
        ShowNextBonus(from);
        Tween.Value(Object, from, to, COUNT_TIME, bonus => ShowNextBonus(bonus < to ? MathF.Max(from, MathF.Floor(bonus)) : to)).Delay(COUNT_DELAY).InRealTime();
    }

    private void ShowNextBonus(float bonus) => nextPrestigeLeveEffectBonusText?.Text = GetBonusValueText(bonus);

    /// <summary>Names the best people of whom there are cards in the chest.</summary>
    private void PopulateCrate()
    {
        var rarity = (LootManager.instance.GetOnPrestigeReward(prestige.GetTotalPrestigeLevel()) ?? [])
            .OfType<IWorkerCardReward>().Select(cards => cards.GetWorkerRarity()).DefaultIfEmpty().Max();
        rewardCrateRarityText?.Object.SetActive(rarity != WorkerRarity.None);
        rewardCrateRarityText?.Text = Localize("CrateRewardLine1", new()
        {
            ["color"] = WorkerManager.instance.GetRarityColor(rarity).ToHtml(),
            ["rarity"] = WorkerManager.instance.LocalizeRarity(rarity, includeColor: false),
        });
    }

    private static string GetBonusValueText(float bonus) => LocalizationManager.instance.GetPrefixedText(
        "InfoMessage_", "PrestigeLevelBonusApplied", new Dictionary<string, string> { ["bonus"] = StringUtil.FormatFloat(bonus) });

    private static string Localize(string key, Dictionary<string, string> replacements) =>
        LocalizationManager.instance.GetPrefixedText("InfoMessage_", $"{nameof(PrestigeConfirmDialog)}_{key}", replacements);
}
