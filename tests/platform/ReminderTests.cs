using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Time;
using Moonforge.Platform;
using Moonforge.Prestige;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;

namespace Moonforge.Tests.Platform;

/// <summary>What the device is told to show while the game is closed.</summary>
public sealed class ReminderTests : StartedGameTest
{
    private readonly TestActivity _phone = new();

    public ReminderTests() => PlatformBindings.activity = _phone;

    [Fact]
    public void Reminders_come_while_the_game_is_closed_and_never_while_it_runs()
    {
        BeginGame();
        WaitUntil(() => _phone.Reminders.Count == 2);
        Assert.Equal([2, 24], _phone.Delays.Select(delay => Math.Round(delay / 3600.0)));

        WaitUntil(() => GameManager.IsReady());
        FinishJob();
        for (var second = 0; second < 1800; second++)
        {
            Frames(1, 1);
            Assert.DoesNotContain(_phone.Reminders, reminder => reminder.Time <= Clock.UtcNow);
        }

        PlayerPrefsManager.instance.disableAllNotifications = true;
        Save();
        Assert.Empty(_phone.Reminders);

        PlayerPrefsManager.instance.disableAllNotifications = false;
        EndProgram();
        Assert.Equal("A quest is done, and its pay is waiting.", _phone.Reminders[0].Text);
    }

    [Theory]
    [InlineData("English", "The Milk Round has something for you.")]
    [InlineData("German", "Die Milchrunde hat etwas für dich.")]
    public void Each_reminder_has_its_text(string language, string delivery)
    {
        PlayerPrefsHelper.SetString("Language", language);
        StartGame();
        FinishJob();
        AbilityManager.instance.ActivateAbility("AdInvestmentBonus", 7200, 1);
        SubscriptionManager.instance.StartSubscription("MilkRound");
        Save();
        Assert.Contains(delivery, _phone.Reminders.Select(reminder => reminder.Text));
        Assert.Equal(5, _phone.Reminders.Count);
        Assert.All(_phone.Reminders, reminder => Assert.DoesNotMatch(@"<|\{|_|^$", reminder.Text));
    }

    [Fact]
    public void Only_a_chest_that_has_a_text_is_announced()
    {
        StartGame();
        var chest = ShopManager.instance.GetShopItemConfigsInCategory("CharacterCrates")!.OfType<ITimePeriodShopItemConfig>().First();
        SmartShopSystemHelper.SetSmartCooldownTimestamp(chest, TimeManager.instance.GetServerTime());
        var reminders = new List<LocalNotificationModel>();
        SessionManager.instance.AddShopLocalNotifications(reminders);
        Assert.Equal("A small chest has turned up. No charge.", Assert.Single(reminders).message);

        LanguageTable.Load(new TextAsset("Localization", "Key,English"u8.ToArray()));
        reminders.Clear();
        SessionManager.instance.AddShopLocalNotifications(reminders);
        Assert.Empty(reminders);
    }

    private static void FinishJob() =>
        TrophyManager.instance.SetAchievedTier(PrestigeManager.instance.GetCurrentlyDisplayedQuests()![0], TrophyType.QUEST, 1);

    private void Save()
    {
        SessionManager.instance.SaveUserImmediately();
        Frames(30);
    }
}
