/*
 * Plays through the craters by doing what their quests ask for, and checks quests and their texts
 * along the way. FinishCrater claims quests until the crater's target is met; for each claim it
 * tries the open quests in random order with TryFinish, which repeats TryWorkFor until there is a
 * reward to claim. The Try methods return false when there is nothing they can do, and that sends
 * the search on to the next building or quest. Resources are granted by TryEarn just before they
 * are spent, so only levels, cards and the game's own rules can stop a quest.
 */
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Time;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Trophies;

/// <summary>Plays the shipped craters as a player with a full purse, who has nothing but that.</summary>
public sealed class CraterTests : StartedGameTest
{
    private static InvestmentManager Buildings => InvestmentManager.instance;

    private static PrestigeManager Prestige => PrestigeManager.instance;

    private static TrophyManager Trophies => TrophyManager.instance;

    private static WorkerManager Workers => WorkerManager.instance;

    private static List<string> OpenQuests => Prestige.GetCurrentlyDisplayedQuests()!;

    [Fact]
    public void The_town_claims_its_way_from_crater_to_crater()
    {
        StartGame();
        // The highest level is reached but not finished: after the loop only its three open quests
        // are checked.
        for (var crater = 1; crater < Prestige.GetMaxLevels(); crater++)
        {
            Assert.Equal(crater, Prestige.GetTotalPrestigeLevel());
            FinishCrater();
            Prestige.Prestige(1, showRewards: false);
            WaitForRestart();
        }
        Assert.Equal(3, OpenQuests.Count);
        Assert.Empty(Errors);
    }

    /// <summary>An update can bring a quest whose turn is over.</summary>
    [Fact]
    public void A_quest_that_the_player_never_had_is_paid()
    {
        StartGame();
        var missing = OpenQuests[0];
        // Without its entry the quest looks like one that was added after the player had passed
        // it. Nothing here claims it, so the restart itself has to pay.
        User!.trophies[TrophyType.QUEST].Remove(missing);
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        Assert.True(Trophies.AreAllRewardsClaimed(missing, TrophyType.QUEST));
        // The paid quest counts as completed and as achieved, and doesn't take up one of the three
        // open places.
        Assert.Equal((1, 1), (Prestige.GetQuestsCompleted(), Prestige.GetQuestsAchieved()));
        Assert.Equal(3, OpenQuests.Count);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Trophies_say_in_a_few_words_what_to_do(string language)
    {
        // Has to be set before StartGame, so that the game starts in this language.
        PlayerPrefsHelper.SetString("Language", language);
        StartGame();
        foreach (var trophy in Trophies.trophyConfigsByName.Values)
        {
            // A trophy without a sprite gives a null name, which is refused along with the two
            // names in the list.
            Assert.DoesNotContain(trophy.GetIconSprite(1, null)?.Name, new[] { null, "Missing", "Secret" });
            for (var tier = 1; tier <= trophy.GetMaxTier(); tier++)
            {
                var name = trophy.LocalizeName(tier, null);
                Assert.InRange(name.Split(' ').Length, 1, 6);
                // Finds a word left in angle brackets, as an unknown text key is shown, and double
                // braces whose value was not filled in.
                Assert.DoesNotMatch(
                    @"<\w+>|\{\{", name + trophy.LocalizeDescription(tier, null) + (trophy as BaseQuestTrophyConfig)?.LocalizeInstructions());
            }
        }
    }

    private void FinishCrater()
    {
        var target = Prestige.GetActivePrestigeLevelQuestCompletionTarget();
        for (var claimed = 0; claimed < target; claimed++)
        {
            // Halfway, the program is restarted once to show that open quests survive it; with a
            // target of 9 that is after 4 claims.
            if (claimed == target / 2)
                LeaveAndComeBack();
            // Three quests are open until fewer remain: with a target of 9 and 7 claimed, two are
            // left.
            Assert.Equal(Math.Min(3, target - claimed), OpenQuests.Count);
            Assert.False(Prestige.CanPrestige());
            // Any stops at the first quest that gets finished. Work done for quests that failed
            // before it stays done, and the random order keeps the test from relying on one path.
            Assert.True(OpenQuests.OrderBy(_ => RandomSource.Next()).Any(TryFinish), $"None of {string.Join(", ", OpenQuests)} can be done.");
        }
        Assert.True(Prestige.CanPrestige());
    }

    private void LeaveAndComeBack()
    {
        var quests = OpenQuests;
        RestartProgram();
        Assert.Equal(quests, OpenQuests);
    }

    /// <summary>
    /// Works for the quest until it has a reward, then claims its first tier. Returns false as soon
    /// as no further step is possible, leaving earlier steps in place.
    /// </summary>
    private static bool TryFinish(string questName)
    {
        var quest = (BaseQuestTrophyConfig)Trophies.GetTrophyConfig(questName)!;
        while (!Trophies.HasUnclaimedRewards(questName, TrophyType.QUEST))
        {
            if (!TryWorkFor(quest))
                return false;
        }
        Assert.True(Trophies.TryClaimTrophy(quest, 1));
        // Claiming may open dialogs, which must not be left lying over the next quest.
        ViewManager.instance.CloseAllDialogs();
        return true;
    }

    /// <summary>Does one thing that the quest asks for.</summary>
    private static bool TryWorkFor(BaseQuestTrophyConfig quest)
    {
        // The pattern also fails when investment is null; such quests get one of Workers per call,
        // and as TryEarn returns true, only the reward ends the loop in TryFinish.
        if (quest is not InvestmentQuestTrophyConfig { investment: { } investment })
            return TryEarn("Workers", 1);
        var buildings = investment == InvestmentQuestTrophyConfig.ANY_INVESTMENT ? Buildings.enabledInvestmentNames : [investment];
        // Any stops at the first building where the step succeeds, so one call does one step even
        // if the quest accepts all buildings.
        return buildings.Any(quest.action is InvestmentQuestAutomateAction ? TryAutomate : TryBuy);
    }

    /// <summary>
    /// The order matters: the level is checked first, so that a building at its last level is not
    /// paid for, and the cost is granted before the purchase.
    /// </summary>
    private static bool TryBuy(string investmentName) => Buildings.GetInvestmentLevel(investmentName) < Buildings.GetMaxInvestmentLevel(investmentName)
        && TryEarn("Points", Buildings.GetInvestmentPurchaseCost(investmentName, 1) + 1)
        && Buildings.PurchaseInvestment(investmentName, 1);

    /// <summary>Those who run a building come with the quests: nobody buys cards here.</summary>
    private static bool TryAutomate(string investmentName)
    {
        // An automated building has nothing left to do here. One that isn't active yet must first
        // be bought, and fails if it can't be.
        if (Buildings.IsAutomationUnlocked(investmentName) || (!Buildings.IsInvestmentActive(investmentName) && !TryBuy(investmentName)))
            return false;
        foreach (var worker in Buildings.GetWorkersForAutomation(investmentName) ?? [])
        {
            // Ends when the worker has the level that the automation needs or the cards run out;
            // in the second case CanUnlockAutomation decides below.
            while (Workers.GetWorkerLevel(worker) < Workers.GetWorkerAutomationLevel(worker) && Workers.HaveRequiredCardsToLevelUp(worker))
            {
                TryEarn("Workers", 1000);
                Workers.LevelUpWorker(Workers.GetWorkerConfig(worker));
            }
        }
        TryEarn("Points", Buildings.GetAutomationUnlockCost(investmentName) + 1);
        return Buildings.CanUnlockAutomation(investmentName) && Buildings.UnlockAutomation(investmentName);
    }

    /// <summary>
    /// Returns true in every case, so that it can stand in a chain of conditions or count as a step
    /// by itself.
    /// </summary>
    private static bool TryEarn(string resourceName, double amount)
    {
        ResourceManager.instance.ModifyResourceAmount(resourceName, amount);
        return true;
    }
}
