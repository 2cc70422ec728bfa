using System.Collections;
using System.Text.RegularExpressions;
using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Purchases;
using Moonforge.Rules;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Workers;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.Tests.Data;

/// <summary>
/// Goes through all that ships and lists every name that leads nowhere. Names of records need no more than a mark, such
/// as NameOf&lt;ResourceConfig&gt;; another kind of name is a class beside <see cref="TextKeyAttribute"/> and a line in
/// <see cref="LeadsSomewhere"/>. What is joined from several fields has its place in <see cref="JoinedNames"/>.
/// </summary>
public sealed class DataCheckTests : SceneTest
{
    /// <summary>Folders below data/config with a file for each record; elsewhere files are named after the record's class.</summary>
    private static readonly Dictionary<string, Type> s_recordsByFolder = new()
    {
        ["iap_bundles"] = typeof(IAPBundlesConfig),
        ["gacha_boxes"] = typeof(GachaBoxConfig),
        ["investment_templates"] = typeof(InvestmentTemplateConfig),
        ["investment_types"] = typeof(InvestmentTypeConfig),
        ["prestige"] = typeof(List<PrestigeLevelConfig>),
        ["shop_categories"] = typeof(ShopCategoryFileConfig),
        ["trophies"] = typeof(List<ITrophyConfig>),
        ["workers"] = typeof(List<WorkerConfig>),
    };

    private readonly DataWalk _walk = new();
    private readonly List<string> _unreadable = [];
    private readonly List<string> _files = [.. DataFolder.Files("data/config", ".json").Select(path => path.Replace('\\', '/'))];

    private Dictionary<Type, Predicate<string>> LeadsSomewhere => new()
    {
        [typeof(TextKeyAttribute)] = TableOf("Localization").ContainsKey,
        [typeof(SpriteKeyAttribute)] = TableOf("Sprites").ContainsKey,
        [typeof(TemplateKeyAttribute)] = TableOf("Prefabs").ContainsKey,
        [typeof(SpriteNameAttribute)] = name => SpriteLibrary.Find(name) != null,
        [typeof(ConfigFileAttribute)] = name => _files.Exists(file => file.EndsWith($"/{name}.json", StringComparison.Ordinal)),
        [typeof(SoundNameAttribute)] = SoundLibrary.Names.Contains,
        [typeof(TemplateNameAttribute)] = TemplateLibrary.Names.Contains,
    };

    [Fact]
    public void All_data_can_be_read_and_every_name_leads_somewhere()
    {
        VisitTemplates();
        VisitConfigs();

        var leadsSomewhere = LeadsSomewhere;
        var lost = _walk.Names
            .Where(entry => entry.Mark.Record is { } record
                ? !NamesOf(record, entry.Mark.Map).Contains(entry.Name)
                : !leadsSomewhere[entry.Mark.GetType()](entry.Name))
            .Select(entry => $"{entry.Place}: {entry.Name} ({entry.Mark.Record?.Name ?? entry.Mark.GetType().Name.Replace("Attribute", "")})")
            .Concat(JoinedNames.FindLost(_walk))
            .Concat(LostInTable("Sprites", name => SpriteLibrary.Find(name) != null))
            .Concat(LostInTable("Prefabs", TemplateLibrary.Names.Contains))
            .Concat(LostInTexts(@"\[\[(\w+)\]\]", TableOf("Localization").ContainsKey))
            .Concat(LostInTexts(@"<sprite=(\w+)>", name => SpriteLibrary.Find(name) != null))
            .ToList();

        Assert.Empty(Complaints);
        List<string> odd = [.. _unreadable, .. FindTwins(), .. FindUnset()];
        Assert.True(odd.Count == 0, "This can't be meant so:\n" + string.Join("\n", odd));
        Assert.True(lost.Count == 0, "These names lead nowhere:\n" + string.Join("\n", lost));
    }

    [Fact]
    public void What_the_game_would_pass_over_is_found()
    {
        const string template = """{ "cost": 5, "colour": "red", "ranks": [{ "requiredLevel": 1, "speedMultiplyer": 2 }, { "requiredLevel": 5 }] }""";
        var unreadable = new List<string>();

        var record = (InvestmentTemplateConfig)Read("Workshop.json", typeof(InvestmentTemplateConfig), template, unreadable)!;

        Read("Rewards.json", typeof(RewardsConfig), """{ "rewardSets": { "Welcome": [], "Welcome": [] } }""", unreadable);

        Assert.Equal(5, record.cost);
        Assert.Equal(3, unreadable.Count);
        Assert.Contains("'colour' on object of type 'InvestmentTemplateConfig'", unreadable[0]);
        Assert.Contains("'speedMultiplyer' on object of type 'InvestmentRankConfig'", unreadable[1]);
        Assert.StartsWith("Rewards.json: Property with the name 'Welcome' already exists", unreadable[2]);
    }

    [Fact]
    public void What_is_said_in_one_language_is_said_in_all()
    {
        var languages = RecordsOf("Localization").First()[1..];
        var names = languages.Select(language => "Language_" + language).Except(TableOf("Localization").Keys);
        var gaps = RecordsOf("Localization").Concat(RecordsOf("DefaultStrings")).SelectMany(record => FindGaps(record, languages))
            .Concat(names.Select(name => $"{name}: missing")).ToList();
        Assert.True(gaps.Count == 0, "These texts lack something:\n" + string.Join("\n", gaps));
    }

    [Theory]
    [InlineData("Hat|{{count}} hats|{{count}} Hüte")]
    [InlineData("Hat|{{count}} hats", "Hat: no German")]
    [InlineData("Hat|A hat| a coat|Ein Hut", "Hat: 3 texts for 2 languages")]
    [InlineData("Hat|{{count}} hats|{{cuont}} Hüte", "Hat: the German fills in other things than the English")]
    public void What_a_text_lacks_is_found(string record, params string[] gaps) =>
        Assert.Equal(gaps, FindGaps([.. record.Split('|')], ["English", "German"]));

    /// <summary>What was copied and has kept its name. Other records than settings bear that of what they are about.</summary>
    private IEnumerable<string> FindTwins() =>
        from list in _walk.All<IList>()
        from twins in list.Record.Cast<object?>().Where(record => record?.GetType().Name.EndsWith("Config") == true).GroupBy(DataWalk.NameOf)
        where twins.Key != null && twins.Count() > 1
        select $"{list.Place} has {twins.Key} twice";

    /// <summary>Numbers that begin as "not set", and that the record can't do without.</summary>
    private IEnumerable<string> FindUnset() =>
        from entry in _walk.All<object>()
        where entry.Record is IReward or ICost or ILoot or IPrerequisite or IObjective or ITrophyConfig
        from field in entry.Record.GetType().GetFields()
        where field.GetValue(entry.Record) is int.MinValue or double.MinValue or float.MinValue
        select $"{entry.Place} has no {field.Name}";

    private void VisitTemplates()
    {
        TemplateLibrary.Reset();
        TemplateLibrary.LoadAll();
        foreach (var name in TemplateLibrary.Names)
        {
            foreach (var component in TemplateLibrary.Find(name)?.GetComponentsBelow<Component>(includeInactive: true) ?? [])
                _walk.Visit($"{name}.xml {component}", component);
        }
    }

    private void VisitConfigs()
    {
        var records = typeof(JsonUtil).Assembly.GetTypes().ToLookup(type => type.Name);
        foreach (var path in DataFolder.Files("data/config", ".json"))
        {
            // Read key by key, not as a record.
            if (Path.GetFileName(path) == "environment.json")
                continue;
            var file = Path.GetRelativePath(DataFolder.Root, path);
            var type = s_recordsByFolder.GetValueOrDefault(Path.GetFileName(Path.GetDirectoryName(path)!))
                ?? records[Path.GetFileNameWithoutExtension(path)].SingleOrDefault()
                ?? FindEventRecord(records, Path.GetFileNameWithoutExtension(path));
            Assert.True(type != null, $"{file} is named after no record.");
            _walk.Visit(file, Read(file, type, File.ReadAllText(path), _unreadable));
        }
    }

    /// <summary>What the texts of a key lack. Some are empty on purpose, in all languages.</summary>
    private static IEnumerable<string> FindGaps(List<string> record, List<string> languages)
    {
        var (key, texts) = (record[0], record[1..]);
        if (texts is [] or ["", ..])
            yield break;
        if (texts.Count > languages.Count)
            yield return $"{key}: {texts.Count} texts for {languages.Count} languages";
        foreach (var (i, language) in languages.Index())
        {
            if (texts.ElementAtOrDefault(i) is not { Length: > 0 } text)
                yield return $"{key}: no {language}";
            else if (!PlaceholdersIn(text).SetEquals(PlaceholdersIn(texts[0])))
                yield return $"{key}: the {language} fills in other things than the {languages[0]}";
        }
    }

    private static HashSet<string> PlaceholdersIn(string text) => [.. Regex.Matches(text, @"\{\{\w+\}\}").Select(match => match.Value)];

    /// <summary>An event's files bear its name before that of the record: MarketLoot is a LootsConfig.</summary>
    private static Type? FindEventRecord(ILookup<string, Type> records, string file) => Enumerable.Range(0, file.Length)
        .Where(i => char.IsUpper(file[i]))
        .Select(i => records[file[i..] + "Config"].Concat(records[file[i..] + "sConfig"]).FirstOrDefault())
        .FirstOrDefault(record => record != null);

    /// <summary>Reads a file as the game does, and notes what the game would pass over: unknown fields, and the first of two entries with one key.</summary>
    private static object? Read(string file, Type type, string text, List<string> unreadable)
    {
        var serializer = JsonUtil.CreateSerializer();
        serializer.MissingMemberHandling = MissingMemberHandling.Error;
        serializer.Error += (_, failure) =>
        {
            unreadable.Add($"{file}: {failure.ErrorContext.Error.Message}");
            failure.ErrorContext.Handled = true;
        };
        try
        {
            JToken.Parse(text, new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });
        }
        catch (JsonException failure)
        {
            unreadable.Add($"{file}: {failure.Message}");
            return null;
        }
        using var reader = new JsonTextReader(new StringReader(text));
        return serializer.Deserialize(reader, type);
    }

    private IEnumerable<string?> NamesOf(Type record, string? map) =>
        record.IsEnum ? Enum.GetNames(record)
        : map == null ? _walk.All(record).Select(DataWalk.NameOf)
        : _walk.All(record).Select(record.GetField(map)!.GetValue).OfType<IDictionary>().SelectMany(found => found.Keys.Cast<string>());

    private static IEnumerable<string> LostInTable(string table, Predicate<string> exists) =>
        from entry in TableOf(table)
        where !entry.Value.StartsWith("[[", StringComparison.Ordinal) && !exists(entry.Value)
        select $"{table}.csv {entry.Key}: {entry.Value}";

    /// <summary>Other texts and pictures that texts have in them.</summary>
    private static IEnumerable<string> LostInTexts(string mark, Predicate<string> exists) =>
        from record in RecordsOf("Localization")
        from found in record[1..].SelectMany(text => Regex.Matches(text, mark))
        where !exists(found.Groups[1].Value)
        select $"Localization.csv {record[0]}: {found.Value}";

    /// <summary>A table of keys and names that ships with the game; an empty one while there is none.</summary>
    internal static Dictionary<string, string> TableOf(string name)
    {
        var table = new Dictionary<string, string>();
        foreach (var record in RecordsOf(name))
            Assert.True(table.TryAdd(record[0], record.ElementAtOrDefault(1) ?? ""), $"{name}.csv has {record[0]} twice.");
        return table;
    }

    private static IEnumerable<List<string>> RecordsOf(string table)
    {
        if (BuiltInTexts.Load(table) is not { } asset)
            yield break;
        var reader = new TextTableReader(asset.bytes);
        while (reader.ReadRecord() is { } record)
            yield return record;
    }
}
