/*
 * Checks the tables that turn keys into sprite names, template names and texts. The tests hand the
 * managers' shared instances small tables built by Table, run their Initialize steps through
 * StartSteps, and then compare the names found and the messages in Complaints. SpringBundle brings
 * a table of its own, so a test can watch a name change when content comes and goes. Tests that
 * depend on stored settings replace PlayerPrefsHelper.store and reset LanguageTable before they
 * start a manager.
 */
using System.Text;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Content;

public sealed class CatalogueTests : SceneTest
{
    /// <summary>
    /// Drop leads through Alias to ResourceIcon_Points and so to Lumen, which shows that a
    /// reference is followed more than once and also found inside other text ("see ..."). Lost ends
    /// at a key that isn't there, and Egg and Hen lead to each other.
    /// </summary>
    private const string Sprites = """
        Drop,[[Alias]]
        Alias,see [[ResourceIcon_Points]]
        ResourceIcon_Points,Lumen
        Lost,[[Nowhere]]
        Egg,[[Hen]]
        Hen,[[Egg]]
        """;

    [Fact]
    public void Aliases_lead_to_a_sprite_unless_they_lead_back()
    {
        var sprites = SpriteManager.instance;
        sprites.spritesCSV = Table(Sprites);
        sprites.StartSteps(sprites.Initialize());
        Assert.Equal("Lumen", sprites.GetSpriteName("Drop"));
        Assert.Empty(Complaints);
        Assert.Null(sprites.GetSpriteName("Lost"));
        Assert.Null(sprites.GetSpriteName("Egg"));
        // The list is compared in order, so Lost must be asked before Egg. Egg leads to Hen and
        // Hen back to Egg, and the message names Hen, where the circle closes.
        Assert.Equal(["Sprite key not found Nowhere", "Sprite aliases lead back to Hen."], Complaints);
        Assert.NotNull(sprites.missingSprite);
        Assert.Same(sprites.missingSprite, sprites.LoadSprite(null));
        Assert.Null(sprites.LoadPrefixedSprite("Worker", "Icon", suppressDebugLog: true));
    }

    [Fact]
    public void The_first_name_of_a_key_counts_and_a_file_of_another_kind_is_ignored()
    {
        var prefabs = PrefabManager.instance;
        // There is no heading row: the first line is already an entry. The second line repeats
        // Cell, the third has one field instead of two, and the fourth has an empty value, which
        // is stored but reported.
        prefabs.LoadCSV(Table("Cell,Row\nCell,Bar\nOdd\nEmpty,\"\""));
        // Three fields in the first row mark another kind of table. It changes nothing and adds no
        // message, and neither does the empty one after it.
        prefabs.LoadCSV(Table("Cell,Bar,Row"));
        prefabs.LoadCSV(Table(""));
        Assert.Equal("Row", prefabs.GetPrefabName("Cell"));
        Assert.Equal("", prefabs.GetPrefabName("Empty"));
        Assert.Equal(
            ["Duplicate key in prefab file: Cell - ignoring", "reading prefab config, incorrect row size: 1", "Prefab value is empty for Empty"],
            Complaints);
    }

    [Fact]
    public void A_table_goes_with_the_content_that_brought_it()
    {
        PlayerPrefsHelper.store = new MemoryDeviceStore();
        LanguageTable.Reset();
        var (assets, bundles) = (AssetManager.instance, AssetBundleManager.instance);
        bundles.assetBundlesEnabled = true;
        // The entry must be there before PreInitialize, whose steps take the sprite table from the
        // bundle.
        bundles.loadedAssetBundleEntries.Add(new("data_spring", 1, new SpringBundle()));
        assets.StartSteps(assets.PreInitialize());
        Assert.Equal("Blossom", SpriteManager.instance.GetSpriteName("ResourceIcon_Points", gameMode: GameMode.Default));
        // Taking the bundle away isn't enough by itself; the steps of Initialize then read the
        // shipped table again, and Blossom gives way to Lumen.
        bundles.loadedAssetBundleEntries.Clear();
        assets.StartSteps(assets.Initialize());
        Assert.Equal("Lumen", SpriteManager.instance.GetSpriteName("ResourceIcon_Points", gameMode: GameMode.Default));
    }

    [Fact]
    public void Without_their_tables_texts_sprites_and_templates_are_ready_all_the_same()
    {
        using var data = new DataFiles();
        PlayerPrefsHelper.store = new MemoryDeviceStore();
        LanguageTable.Reset();
        var (texts, sprites, prefabs) = (LocalizationManager.instance, SpriteManager.instance, PrefabManager.instance);
        texts.StartSteps(texts.Initialize());
        sprites.StartSteps(sprites.Initialize());
        prefabs.StartSteps(prefabs.Initialize());
        Frames(3);
        Assert.True(texts.initialized && sprites.initialized && prefabs.initialized);
        Assert.Contains("Localization CSV is not set.", Complaints);
        Assert.Contains("sprites CSV is empty.", Complaints);
        Assert.Contains("prefabs CSV is empty.", Complaints);
    }

    [Fact]
    public void A_template_and_a_sprite_can_share_a_name()
    {
        var assets = AssetManager.instance;
        Assert.NotNull(assets.LoadAsset<SceneObject>("Panel"));
        Assert.NotNull(assets.LoadAsset<Sprite>("Panel"));
        // Asked a second time after the sprite, so that a store keyed by the name alone would be
        // caught handing out the wrong kind.
        Assert.NotNull(assets.LoadAsset<SceneObject>("Panel"));
    }

    private static TextAsset Table(string text) => new("Table", Encoding.UTF8.GetBytes(text));

    private sealed class SpringBundle : AssetBundle
    {
        public override IReadOnlyList<string> GetAllAssetNames() => ["Sprites.csv"];

        /// <summary>
        /// Answers whatever key it is asked for with the same table; GetAllAssetNames decides what
        /// it is asked for.
        /// </summary>
        public override object LoadAsset(string assetKey, Type? assetType) => Table("ResourceIcon_Points,Blossom");
    }
}
