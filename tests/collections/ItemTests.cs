using Moonforge.Collections;
using Moonforge.Economy;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Collections;

public sealed class ItemTests : GameTest
{
    private readonly DataFiles _data;
    private readonly Trait _speed = new("Speed", 10);
    private readonly List<string> _told = [];

    public ItemTests()
    {
        _data = new();
        _data.TakeShippedSettings();
        _data.Write("data/config/ItemsConfig.json", """
            {
                "items": [
                    {
                        "name": "Oil", "type": "Simple", "applicationLimit": 2,
                        "effects": [{ "$type": "AdditiveTraitEffect", "trait": "Speed", "amount": 5 }]
                    },
                    { "name": "Badge", "type": "EventBadge", "limit": 5 },
                    { "name": "Later", "prereqs": [{ "$type": "DisabledPrerequisite" }] }
                ]
            }
            """);
        TraitManager.instance.AddTrait(_speed);
        Items.StartSteps(Items.PreInitialize());
        Frames(3);
        ItemManager.itemCountModifiedCallbacks += Tell;
    }

    private static ItemManager Items => ItemManager.instance;

    [Fact]
    public void What_an_item_does_follows_its_copies_up_to_the_limit()
    {
        foreach (var (delta, speed) in new[] { (1, 15), (4, 20), (-4, 15), (-1, 10) })
        {
            Items.AddItem("Oil", delta);
            Assert.Equal(speed, _speed.traitValue);
        }
        Assert.Equal(["Oil 1", "Oil 5", "Oil 1", "Oil 0"], _told);
        Assert.Empty(User.items);

        Items.AddItem("Oil", 1);
        Items.StartSteps(Items.Reset(true));
        Frames(3);
        Assert.Equal(15, _speed.traitValue);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Lent_copies_count_for_everything_but_the_players_own()
    {
        var round = new SubscriptionConfig { name = "Round", items = new() { ["Oil"] = 1 } };
        SubscriptionManager.instance.AddSubscriptionConfig(round);
        SubscriptionManager.instance.subscriptionConfigs.Add(round);
        User.subscriptions["Round"] = new() { isActive = true };
        Items.RefreshItemEffects("Oil");
        Assert.Equal((15, true, false), (_speed.traitValue, Items.HasItem("Oil"), new ItemCountPrerequisite { name = "Oil", count = 1 }.Check()));

        Items.AddItem("Oil", 1);
        Assert.Equal(20, _speed.traitValue);
        Items.AddItem("Oil", -1);
        Assert.Equal(15, _speed.traitValue);

        SubscriptionManager.instance.CancelSubscription(round);
        Assert.Equal((10, false), (_speed.traitValue, Items.HasItem("Oil")));
    }

    [Fact]
    public void A_grant_beyond_the_limit_is_refused_as_a_whole()
    {
        var (badges, oil) = (new ItemReward { name = "Badge", count = 2 }, new ItemReward { name = "Oil", count = 2 });
        badges.Apply(2, displayMessage: false, null, 0);
        Assert.False(badges.IsWithinLimit(1));
        badges.Apply(1, displayMessage: false, null, 0);
        Assert.Equal(4, User.items["Badge"]);
        Assert.Equal(["New count exceeds item limit."], Complaints);

        Assert.Equal((5, int.MaxValue), (badges.GetLimit(), oil.GetLimit()));
        Assert.True(oil.IsWithinLimit(int.MaxValue));
        oil.Apply(int.MaxValue, displayMessage: false, null, 0);
        Assert.Equal(int.MaxValue, User.items["Oil"]);
        Assert.True(badges.TryValidate());
        Assert.True(badges.IsWithinLimit(1));
        Assert.False(oil.TryInvalidate());
        Assert.Equal(3, ((ItemReward)RewardHelper.CombineRewards([new ItemReward { name = "Oil" }, oil])!.Single()).count);
    }

    [Fact]
    public void What_is_new_stays_new_until_it_was_seen()
    {
        Assert.False(Items.IsAnyItemMarkedNew());
        Items.AddItem("Badge", 2);
        Assert.True(Items.IsAnyItemMarkedNew([ItemType.EventBadge]));
        Assert.False(Items.IsAnyItemMarkedNew([ItemType.Simple]));
        Items.MarkItemAsOld(Items.GetItemConfig("Badge")!);
        Items.AddItem("Badge", -1);
        Items.AddItem("Badge", 1);
        Assert.False(Items.IsAnyItemMarkedNew());
        Assert.Equal(["Oil", "Badge"], Items.GetAvailableItemConfigs()!.Select(item => item.name));
    }

    public override void Dispose()
    {
        ItemManager.itemCountModifiedCallbacks -= Tell;
        base.Dispose();
        _data.Dispose();
    }

    private void Tell(string itemName, int count) => _told.Add($"{itemName} {count}");
}
