/*
 * Checks how JsonUtil and UserModel turn records into text and back. Some tests compare exact
 * text, since saved states and settings depend on its shape; others send a record through text and
 * look at the copy. Settings are read strictly, so one bad part refuses the whole, while a saved
 * state loses just the bad entry and reports it through isComplete. The records used are chosen
 * for their edge cases: zeros, infinity, missing class names and fields that the program doesn't
 * know.
 */
using System.Numerics;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Values;
using Moonforge.LiveOps;
using Moonforge.Prestige;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Workers;
using Newtonsoft.Json.Linq;

namespace Moonforge.Tests.Core;

public class JsonTests : SceneTest
{
    /// <summary>
    /// The order of the names and the ".0" are part of the expected text. Color32 gets 255 for the
    /// alpha that isn't given, and GameMode is written by name and not by number.
    /// </summary>
    public static TheoryData<object, string> Shapes() => new()
    {
        { new Vector4(1, 2, 3, 4), """{"w":4.0,"x":1.0,"y":2.0,"z":3.0}""" },
        { new Color32(255, 128, 0), """{"r":255,"g":128,"b":0,"a":255}""" },
        { new Color(1, 0.5f, 0, 0.25f), """{"r":1.0,"g":0.5,"b":0.0,"a":0.25}""" },
        { new Rect(1, 2, 3, 4), """{"x":1.0,"y":2.0,"width":3.0,"height":4.0}""" },
        { new Bounds(Vector3.One, Vector3.Zero), """{"center":{"x":1.0,"y":1.0,"z":1.0},"extents":{"x":0.0,"y":0.0,"z":0.0}}""" },
        { GameMode.UserEvent, "\"UserEvent\"" },
        { new TimeSpan(-8, 0, 0), "\"-08:00:00\"" },
    };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void Values_have_fixed_shapes(object value, string text)
    {
        Assert.Equal(text, JsonUtil.SerializeObject(value));
        // The class is passed at run time because the theory holds its values as plain objects.
        Assert.Equal(value, JsonUtil.DeserializeObject(value.GetType(), text));
    }

    [Fact]
    public void Records_are_named_by_their_class_and_only_known_ones_are_made()
    {
        // The class name comes without its assembly here and is written back with it. The null in
        // the list keeps its place.
        const string Text = """{"rewards":[{"$type":"ResourceReward","resourceName":"Points","amount":5},null]}""";
        var bundle = JsonUtil.DeserializeObject<BundleReward>(Text)!;
        Assert.Equal(5, ((ResourceReward)bundle.rewards![0]).amount);
        Assert.Equal(
            """{"rewards":[{"$type":"ResourceReward, Moonforge","resourceName":"Points","amount":5.0},null]}""",
            JsonUtil.SerializeObject(bundle));

        // A class from outside the game, one of the game's classes that is no reward, and a record
        // without a class name are refused one after the other. In a list of rewards the name is
        // needed to know what to make.
        Assert.Null(JsonUtil.DeserializeObject<BundleReward>(Text.Replace("ResourceReward", "System.IO.FileInfo")));
        Assert.Null(JsonUtil.DeserializeObject<BundleReward>(Text.Replace("ResourceReward", "DisabledPrerequisite")));
        Assert.Null(JsonUtil.DeserializeObject<BundleReward>("{\"rewards\":[{}]}"));
        Assert.All(Complaints, message => Assert.StartsWith("Failed to deserialize BundleReward! ", message));
        Assert.Equal(3, Complaints.Count());
    }

    [Fact]
    public void Zeros_are_left_out_unless_a_new_record_holds_something_else()
    {
        Assert.Equal("{}", JsonUtil.SerializeObject(new BaseTrophyModel()));
        // Zero is written here because a new WorkerModel starts with another level. Left out, it
        // would come back as that starting value.
        Assert.Equal("{\"level\":0}", JsonUtil.SerializeObject(new WorkerModel { level = 0 }));
        Assert.Equal(1, Copy(new WorkerModel { level = 0 }).level);
        Assert.Equal("{\"isFeatured\":true}", JsonUtil.SerializeObject(new PackRollRewardConfig { isFeatured = true }));
        // Both values differ from what a new LootTableReward holds, so they too must survive
        // although they are false and 0.
        var range = Copy(new LootTableReward { sort = false, count = 0 });
        Assert.False(range.sort);
        Assert.Equal(0, range.count);
    }

    /// <summary>
    /// A missing or null list leaves the starting "a". A given list replaces it, so the result is
    /// "a b b" and not "a a b b", and doubles within the text are kept.
    /// </summary>
    [Theory]
    [InlineData("{}", "a")]
    [InlineData("{\"names\":null}", "a")]
    [InlineData("{\"names\":[\"a\",\"b\",\"b\"]}", "a b b")]
    public void What_a_list_holds_from_the_start_is_kept_and_not_repeated(string text, string names) =>
        Assert.Equal(names, string.Join(' ', JsonUtil.DeserializeObject<Shelf>(text)!.names));

    [Fact]
    public void A_whole_state_reads_back_as_it_was()
    {
        // Picks values that are easily lost: an infinite amount, a counter of 0, a prestige level
        // of 0, and records that are held under a base class and so need their class name.
        var state = new UserModel
        {
            resources = { ["Points"] = 10.5, ["Endless"] = double.PositiveInfinity },
            counters = { ["zero"] = 0 },
            trophies = { ["Quest"] = new() { ["1"] = new WorkerQuestTrophyModel { workerName = "Nell" } } },
            inboxItems = [new InboxItemModel { reward = new AbilityReward { abilityName = "Rush" } }],
            realMoneyCacheData = [new RealMoneyCacheModel { rewards = [new ResourceReward { amount = 3 }] }],
            prestigeModel = new PrestigeModel { prestigeLevel = 0 },
        };
        var text = UserModel.Serialize(state);
        Assert.Equal(text, UserModel.Serialize(UserModel.Deserialize(text)!));
        var copy = (UserModel)state.Clone();
        Assert.Equal(double.PositiveInfinity, copy.resources["Endless"]);
        Assert.Equal("Nell", ((WorkerQuestTrophyModel)copy.trophies["Quest"]["1"]).workerName);
        Assert.Equal(0, copy.prestigeModel.prestigeLevel);
        // A null in the text must not leave a null dictionary behind; an empty one is expected.
        Assert.Equal("{}", JsonUtil.SerializeObject(UserModel.Deserialize("{\"counters\":null}")!.counters));
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData("GoneModel")]
    [InlineData("WorkerModel")]
    public void An_unknown_or_misplaced_record_in_a_saved_state_costs_only_its_entry(string tag)
    {
        var text = """
            {"trophies":{"Quest":{"a":{"$type":"TAG, Moonforge","achievedTier":1},"b":{"achievedTier":2}}},"counters":{"c":3}}
            """.Replace("TAG", tag);
        // Entry a names a class that is either unknown or no trophy, and it alone is dropped.
        // Entry b names no class and is still read, as are the counters. isComplete turns false so
        // that the caller knows something was lost.
        var state = JsonUtil.DeserializeSavedState<UserModel>(text, out var isComplete)!;
        Assert.False(isComplete);
        Assert.Equal(["b"], state.trophies["Quest"].Keys);
        Assert.Equal(3, state.counters["c"]);
        // A number where a dictionary belongs isn't a single bad entry, so the whole state is
        // refused.
        Assert.Null(JsonUtil.DeserializeSavedState<UserModel>("{\"counters\":7}", out isComplete));
        Assert.False(isComplete);
    }

    [Fact]
    public void What_a_newer_program_has_saved_is_written_back()
    {
        // Unknown fields sit at four depths: in the state itself (gems), in a worker (hat), in a
        // record of a list (shop) and in a reward that is made by its class name (shine).
        const string Text = """{"gems":{"Red":7},"workers":{"Nell":{"hat":"straw","level":3}},"realMoneyCacheData":[{"shop":"Fair","rewards":[{"$type":"ResourceReward","shine":2}]}],"counters":{"c":1}}""";
        var user = UserModel.Deserialize(Text, out var isComplete)!;
        Assert.True(isComplete);
        // The state is cloned before it is written, so the copy must carry the unknown fields too.
        // They don't make the state incomplete.
        var saved = JObject.Parse(UserModel.Serialize((UserModel)user.Clone()));
        Assert.Equal(7, saved["gems"]!["Red"]);
        Assert.Equal("straw", saved["workers"]!["Nell"]!["hat"]);
        Assert.Equal("Fair", saved["realMoneyCacheData"]![0]!["shop"]);
        Assert.Equal(2, saved["realMoneyCacheData"]![0]!["rewards"]![0]!["shine"]);
        Assert.Equal(1, saved["counters"]!["c"]);
    }

    [Fact]
    public void What_ends_too_early_is_damaged()
    {
        // The first object closes properly and more text follows. Taking just that object would
        // quietly lose the rest, here the cards and below the resources, so both texts are
        // refused.
        Assert.Null(JsonUtil.DeserializeObject<WorkerModel>("""{"level":1}, "cards":2}"""));
        Assert.Null(UserModel.Deserialize("""{"counters":{"c":1}}"resources":{"Points":600}}""", out var isComplete));
        Assert.False(isComplete);
    }

    [Fact]
    public void Developers_read_one_line_for_each_small_record()
    {
        var table = new LootTableConfig { name = "T", lootOdds = [new() { odds = 1, loot = new ResourceLoot { resourceName = "Points", amount = 1 } }] };
        var text = JsonUtil.SerializeAndPackObject(table);
        Assert.Contains("""{ "$type": "ResourceLoot", "resourceName": "Points", "amount": 1.0 }""", text);
        // The packed text leaves the assembly out of "$type" to be easier to read;
        // InjectAssemblySuffixes puts it back.
        Assert.Equal("{\"$type\": \"A, Moonforge\"}", JsonUtil.InjectAssemblySuffixes("{\"$type\": \"A\"}"));
    }

    private sealed class Shelf
    {
        /// <summary>
        /// The starting entry shows whether reading adds to a list or replaces it.
        /// </summary>
        public List<string> names = ["a"];
    }

    /// <summary>
    /// Sends a record through text and back. A record that can't be read would come out as null in
    /// spite of the return type.
    /// </summary>
    private static T Copy<T>(T record)
        where T : class =>
        JsonUtil.DeserializeObject<T>(JsonUtil.SerializeObject(record))!;
}
