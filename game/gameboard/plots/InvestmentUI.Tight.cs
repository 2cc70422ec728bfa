using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>Who can't keep up: its card has another frame, and a word says so where that is out of view.</summary>
public sealed partial class InvestmentUI
{
    /// <summary>More waits for lodge or gate than it takes in so many trips. It stays tight until one trip would do.</summary>
    private const int TRIPS_UNTIL_TIGHT = 3;

    /// <summary>Seconds from one word to the next.</summary>
    private const double WORD_PAUSE = 30;

    private static readonly Vector2 s_placeBelowCrate = new(0, -165);

    private double m_nextWord;

    /// <summary>Once, when the first one appears and the player has an ear for it.</summary>
    private static void ExplainFrame()
    {
        const string FLAG = "SeenTightFrame";
        if (UserManager.instance.GetFlag(FLAG, GameMode.Default) || !HasFirstHelp() || ViewManager.instance.speech != null || !FTUETutorial.IsPlayerFree()
            || TutorialManager.instance.GetActiveFTUE()?.isPointing == true)
        {
            return;
        }
        UserManager.instance.SetFlag(FLAG, true, GameMode.Default);
        DialogHelper.DisplayNarratorDialog(new()
        {
            message = LocalizationManager.instance.GetText("NarratorMessage_TightFrame"),
            narratorOptions = CommonNarrator.RULFIN_NEUTRAL,
        });
    }

    /// <summary>Until somebody runs the first workshop, the light is better saved for that.</summary>
    private static bool HasFirstHelp() =>
        investments.GetActiveGeneratorConfigsByBoardPosition()?.Any(generator => investments.IsAutomationUnlocked(generator.name)) == true;

    /// <summary>Whoever raises a workshop in vain hears what to raise in its place.</summary>
    private void NameWhoeverIsBehind()
    {
        var views = ViewManager.instance;
        if (investmentConfig?.type != InvestmentType.Generator || Clock.RealTime < m_nextWord || views.activeDialog != null)
            return;
        InvestmentConfig?[] carriers = [investments.GetActiveCollectorConfig(), investments.GetActiveSellerConfig()];
        if (Array.Find(carriers, carrier => carrier != null && IsTight(carrier, TRIPS_UNTIL_TIGHT)) is not { } behind
            || views.GetGameboardPanel()?.CanSeeInvestment(behind.name!) != false
            || views.GetGameboard() is not { } board
            || board.GetInvestmentLocatorByName(investmentConfig.name)?.investmentScenery?.storageContainer is not { } crate)
        {
            return;
        }
        m_nextWord = Clock.RealTime + WORD_PAUSE;
        var options = new UIFlyUp.Options
        {
            text = LocalizationManager.instance.GetText(
                "InvestmentBehind", new Dictionary<string, string> { ["investment"] = investments.GetLocalizedName(behind.name) }),
            textColor = BaseInvestmentLocator.hintColor,
            offset = s_placeBelowCrate,
        };
        UIFlyUp.CreateAndAttachBonus(board.Object, options, "HintFlyUp")?.Object.Position = crate.Position;
    }

    /// <summary>Whether new levels elsewhere bring nothing, since goods pile up before this one.</summary>
    private static bool IsTight(InvestmentConfig config, int trips)
    {
        var waiting = config.type switch
        {
            InvestmentType.Collector => investments.GetActiveGeneratorConfigsByBoardPosition()?.Sum(
                generator => investments.InvestmentUsesGlobalStorage(generator.name) ? 0 : investments.GetInvestmentStorage(generator.name)) ?? 0,
            InvestmentType.Seller when investments.GetActiveCollectorConfig() is { } collector => investments.GetInvestmentStorage(collector.name),
            _ => 0,
        };
        return waiting > trips * investments.GetInvestmentCurrentCapacity(config.name);
    }
}
