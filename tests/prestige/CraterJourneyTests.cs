using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Tests.Prestige;

/// <summary>Plays the town as a player would, but in a hurry: what the carriers would bring is credited.</summary>
public sealed class CraterJourneyTests : StartedGameTest
{
    private static InvestmentManager Buildings => InvestmentManager.instance;

    private static PrestigeManager Prestige => PrestigeManager.instance;

    private static ResourceManager Wallet => ResourceManager.instance;

    [Fact]
    public void A_town_works_through_its_first_crater_and_moves_on()
    {
        StartGame();
        Buy("LanternStall", 5);
        Claim("Crater01_01");
        Buy("DustSieve", 1);
        Claim("Crater01_02");
        Buy("GlassKiln", 1);
        Claim("Crater01_03");
        Buy("LanternStall", 15);
        Claim("Crater01_04");
        Automate("LanternStall");
        Claim("Crater01_05");
        Automate("PorterLodge");
        Claim("Crater01_06");
        Automate("MoonGate");
        Claim("Crater01_07");
        Buy("PorterLodge", 5);
        Claim("Crater01_08");
        Buy("DustSieve", 14);
        Claim("Crater01_09");
        Assert.Equal(["Bram", "Dag", "Ferran", "Ilse", "Nell"], User!.workers.Keys.Order());

        var evening = Wallet.GetResourceAmount("Points");
        Sleep(hours: 8);
        // The gate is the tight spot: with Ferran it sells 400 every five seconds, and half of the night counts. It may have
        // sold something since.
        const int Night = 8 * 3600 / 2 / 5 * 400;
        Assert.InRange(Wallet.GetResourceAmount("Points") - evening, Night, Night + 400);

        Buy("GlassKiln", 24);
        Claim("Crater01_10");
        Automate("DustSieve");
        Automate("GlassKiln");
        Claim("Crater01_11");
        Buy("GlassKiln", 25);
        Claim("Crater01_12");
        Buy("MoonGate", 9);
        Claim("Crater01_13");
        Buy("LanternStall", 55);
        Claim("Crater01_14");
        Buy("GlassKiln", 15);
        Claim("Crater01_15");
        Assert.False(Prestige.CanPrestige());
        Buy("GlassKiln", 10);
        Buy("DustSieve", 60);
        Buy("PorterLodge", 15);
        Buy("MoonGate", 10);
        Claim("Crater01_16");
        Assert.True(Prestige.GetReadyForPrestige());

        var sparks = Wallet.GetResourceAmount("Workers");
        Player.Tap("QuestCompleteTag");
        Frames(60);
        Player.Tap("AcceptButton");
        WaitUntil(() => Dialog is PrestigeConfirmDialog);
        Frames(30);
        Player.Tap("AcceptButton");
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        Frames(60);
        Assert.True(Prestige.resetting);
        // The old town is still in view.
        Assert.DoesNotContain("Free", Player.ReadTexts("ScrollContent"));
        Player.Tap("CloseButton");
        WaitForRestart();

        Assert.Equal(2, User!.prestigeModel.prestigeLevel);
        Assert.Equal((sparks + 25, 25), (Wallet.GetResourceAmount("Workers"), Wallet.GetResourceAmount("Points")));
        Assert.Equal(2, User.resources["LootBoxToken"]);
        Assert.Equal(["MoonGate", "PorterLodge"], Buildings.GetActiveInvestmentNames().Order());
        Assert.Contains("MothGarden", Buildings.enabledInvestmentNames);
        Assert.Equal(5, User.workers.Count);
        Assert.Equal(["Crater02_01", "Crater02_02", "Crater02_03"], Prestige.GetCurrentlyDisplayedQuests());
        Assert.Equal(1.5f, Prestige.GetTotalProductionMultiplier());
        Assert.False(Prestige.resetting);
        Assert.Empty(Errors);
    }

    private static void Buy(string building, int levels)
    {
        var missing = Buildings.GetInvestmentPurchaseCost(building, levels) - Wallet.GetResourceAmount("Points");
        if (missing > 0)
            Wallet.ModifyResourceAmount("Points", Math.Ceiling(missing));
        Assert.True(Buildings.PurchaseInvestment(building, levels));
        ViewManager.instance.CloseAllDialogs();
    }

    private static void Automate(string building)
    {
        if (!Buildings.IsInvestmentActive(building))
            Buy(building, 1);
        Wallet.ModifyResourceAmount("Points", Buildings.GetAutomationUnlockCost(building));
        Assert.True(Buildings.UnlockAutomation(building));
    }

    private void Claim(string quest)
    {
        Assert.True(TrophyManager.instance.TryClaimNextTrophyTier(TrophyManager.instance.GetTrophyConfig(quest)), quest + " isn't done.");
        Frames(30);
        var tool = QuestItemManager.instance.GetRandomRequiredQuestItemOrder(1)[Prestige.GetQuestsCompleted() - 1];
        Assert.Contains(
            ((RewardsConfirmDialog)Dialog!).rewardCellLayout!.GetCells(),
            cell => cell.nameText!.Text == QuestItemManager.instance.GetQuestItem(tool)!.LocalizeName());
        Player.Tap("CloseButton");
        Frames(30);
    }

    private void Sleep(double hours)
    {
        FrameLoop.SetPaused(true);
        Frames(1);
        Time.Advance(hours * 3600);
        FrameLoop.SetPaused(false);
        Frames(60);
    }
}
