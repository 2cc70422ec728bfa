using Moonforge.Content;
using Moonforge.Engine.Assets;

namespace Moonforge.Trophies;

/// <summary>A quest about an investment, about any, or about one that is drawn.</summary>
public class InvestmentQuestTrophyConfig : BaseQuestTrophyConfig
{
    public const string ANY_INVESTMENT = ANY;
    public const string RANDOM_INVESTMENT = RANDOM;

    public string? investment;

    public override string GetCategory() => "Investment_" + action?.GetActionName();

    protected override string GetKind() => "Investment";

    protected override string? GetTarget() => investment;

    protected override string? GetDrawnTarget(BaseTrophyModel? trophyModel) =>
        (trophyModel as InvestmentQuestTrophyModel)?.investmentName;

    protected override string? DrawTarget() => QuestHelper.GetRandomInvestmentNameForQuest(
        difficulty, investment => action is not BaseInvestmentQuestAction deed || CanBeDone(deed, investment.name!));

    protected override BaseQuestTrophyModel BuildTrophyModel(string? target) => new InvestmentQuestTrophyModel { investmentName = target };

    protected override Sprite? GetTargetIcon(string target) => SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", target);

    protected override string LocalizeTarget(string target) =>
        LocalizationManager.instance.GetPrefixedText("InvestmentName_", target);

    private bool CanBeDone(BaseInvestmentQuestAction deed, string investmentName)
    {
        var objective = BuildObjective(investmentName);
        return objective.GetCurrentAmount() + deed.GetRemainingAmount(investmentName) >= objective.GetRequiredAmount();
    }
}
