using System.Text.RegularExpressions;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Data;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Economy;

public sealed partial class ShippedRewardTests : StartedGameTest
{
    [Theory]
    [InlineData("English")]
    [InlineData("German")]
    public void Every_reward_that_ships_has_its_texts_and_its_picture(string language)
    {
        PlayerPrefsHelper.SetString("Language", language);
        StartGame();
        var data = new DataWalk();
        data.Visit("Loots", LootManager.instance.GetConfig());
        data.Visit("Rewards", ConfigManager.instance.GetConfig<RewardsConfig>());
        var lootRewards = data.All(typeof(ILoot)).Select(loot => ((ILoot)loot).GetReward()!);
        foreach (var reward in data.All(typeof(IReward)).Cast<IReward>().Concat(lootRewards))
        {
            string[] texts = [reward.Localize(2), reward.LocalizeName(), reward.LocalizeAmount(2), reward.LocalizeType(), reward.LocalizeInfo()];
            Assert.DoesNotContain(texts, text => Gap().IsMatch(text));
            Assert.NotEqual(SpriteManager.instance.missingSprite, reward.GetIcon());
        }
    }

    [Fact]
    public void What_a_chest_held_is_shown_until_the_player_agrees()
    {
        StartGame();
        LootManager.instance.GetPackRewardsWithName("PocketChest")!.Apply(1, displayMessage: true, null, 0);
        Frames(30);
        var texts = Player.ReadTexts("DialogCanvas");
        Assert.NotEmpty(User!.workers);
        Assert.All(User.workers, worker => Assert.Contains(worker.Key, texts));
        Assert.All(User.workers, worker => Assert.Contains($"x{worker.Value.cards}", texts));
        Assert.Null(Player.FindOrNull("AcceptButton"));
        Player.Tap("CancelButton");
        Frames(30);
        Assert.Null(Dialog);
    }

    [Fact]
    public void Whatever_is_open_stays_in_view_behind_what_a_chest_held()
    {
        StartGame();
        var below = DialogHelper.DisplayAlertDialog("Workbench", "Well done.")!;
        LootManager.instance.GetPackRewardsWithName("PocketChest")!.Apply(1, displayMessage: true, null, 0);
        Frames(30);
        Assert.IsType<RewardsNarratorDialog>(Dialog);
        Assert.True(below.Object.ActiveInTree);
    }

    [Fact]
    public void What_comes_by_itself_says_so()
    {
        StartGame();
        Assert.Equal("1 Spark every 10m", ResourceManager.instance.LocalizeResourceGeneration("Workers"));
        Assert.Equal("", ResourceManager.instance.LocalizeResourceGeneration("Points"));
        var amounts = new Dictionary<string, double> { ["Points"] = 1500, ["Premium"] = 20 };
        Assert.Equal("Double Shift for 4h", new AbilityReward { abilityName = "AdInvestmentBonus", duration = 14400 }.Localize(1));
        Assert.Equal("1,500 Lumen, 20 Starglass", ResourceManager.instance.LocalizeResources(amounts, ", "));
    }

    /// <summary>A key without a text, or a placeholder that nobody filled.</summary>
    [GeneratedRegex(@"<\w+>|\{\{")]
    private static partial Regex Gap();
}
