using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Moonforge.Tests.Session;

/// <summary>
/// A town that somebody has, in the ninth crater, and the market that he is at. It must stay readable, whatever becomes of the
/// records: add to the file, and change nothing in it.
/// </summary>
public sealed class SavedTownTests : GameTest
{
    private static readonly JObject s_saved = JObject.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "session/LateTown.json")));

    [Theory]
    [InlineData("user")]
    [InlineData("001;lantern_event")]
    public void Everything_in_a_saved_town_is_known_and_is_saved_again(string key)
    {
        var text = s_saved[key]!.ToString();
        Assert.NotNull(JToken.Parse(text).ToObject<UserModel>(CreateStrictSerializer()));
        Assert.Empty(List(text).Except(List(UserModel.Serialize(UserModel.Deserialize(text)!))));
    }

    /// <summary>Prices and tiers are counted up from there, one by one.</summary>
    [Fact]
    public void No_level_and_no_tier_is_below_zero()
    {
        var town = UserModel.Deserialize("""
            {"investments":{"Mill":{"level":-2147483648}},"trophies":{"Daily":{"Visit":{"achievedTier":-2147483648,"claimedTier":-1}}}}
            """)!;
        var trophy = town.trophies["Daily"]["Visit"];
        Assert.Equal((0, 0, 0), (town.investments["Mill"].level, trophy.achievedTier, trophy.claimedTier));
    }

    private static IEnumerable<string> List(string text) =>
        JToken.Parse(text).SelectTokens("$..*").OfType<JValue>().Select(value => $"{value.Path} = {value}");

    /// <summary>Others keep what they don't know for a newer program.</summary>
    private static JsonSerializer CreateStrictSerializer()
    {
        var contracts = new RecordContractResolver();
        foreach (var record in typeof(BaseModel).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BaseModel))))
            ((JsonObjectContract)contracts.ResolveContract(record)).ExtensionDataSetter = null;
        var serializer = JsonUtil.CreateSerializer();
        serializer.ContractResolver = contracts;
        serializer.MissingMemberHandling = MissingMemberHandling.Error;
        return serializer;
    }
}
