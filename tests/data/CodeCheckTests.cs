using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Data;

/// <summary>Finds texts, sprites, templates and sounds that the game's code asks for and that don't ship with it.</summary>
public sealed partial class CodeCheckTests : SceneTest
{
    private readonly Dictionary<string, string> _texts = DataCheckTests.TableOf("Localization");
    private readonly Dictionary<string, string> _sprites = DataCheckTests.TableOf("Sprites");

    /// <summary>The operations that take a name or a prefix and a name, and whether there is such a thing.</summary>
    private Dictionary<string, Predicate<string>> Operations => new()
    {
        ["GetText"] = _texts.ContainsKey,
        ["GetPrefixedText"] = _texts.ContainsKey,
        ["DisplayAlertDialog"] = key => _texts.ContainsKey("AlertTitle_" + key) && _texts.ContainsKey("AlertMessage_" + key),
        ["GetSpriteName"] = _sprites.ContainsKey,
        ["LoadPrefixedSprite"] = _sprites.ContainsKey,
        ["LoadPrefixedSpriteForCurrentGameMode"] = _sprites.ContainsKey,
        ["LoadSprite"] = name => SpriteLibrary.Find(name) != null,
        ["GetPrefab"] = TemplateLibrary.Names.Contains,
        ["AddChildPrefab"] = TemplateLibrary.Names.Contains,
        ["GetPrefabName"] = DataCheckTests.TableOf("Prefabs").ContainsKey,
        ["PlayEffect"] = name => ConfigManager.instance.GetConfig<AudioConfig>()!.clips.Exists(clip => clip.name == name),
    };

    [Fact]
    public void Names_written_in_code_lead_somewhere()
    {
        var operations = Operations;
        var found = 0;
        var lost = new List<string>();
        foreach (var file in Directory.EnumerateFiles(SourcesOf("game"), "*.cs", SearchOption.AllDirectories))
        {
            foreach (Match call in CallWithName().Matches(File.ReadAllText(file)))
            {
                var name = call.Groups["prefix"].Value + call.Groups["name"].Value;
                if (!operations.TryGetValue(call.Groups["operation"].Value, out var exists))
                    continue;
                found++;
                if (!exists(name))
                    lost.Add($"{Path.GetFileName(file)}: {name}");
            }
        }
        Assert.True(found > 0);
        Assert.True(lost.Count == 0, "These names lead nowhere:\n" + string.Join("\n", lost));
    }

    [Fact]
    public void Names_worked_out_from_classes_and_lists_lead_somewhere()
    {
        string[] texts =
        [
            .. ClassesOf<BaseReward>("RewardDescription_"),
            .. ClassesOf<BaseCost>("CostDescription_"),
            .. ClassesOf<BaseEffect>("EffectDescription_"),
            .. ClassesOf<BasePrerequisite>("PrerequisiteDescription_"),
            .. Enum.GetNames<DayOfWeek>().Select(day => "DayOfWeek_" + day),
            .. Enum.GetValues<RewardRarity>().Where(rarity => rarity > 0).Select(rarity => "RewardRarity_" + rarity),
            .. new[] { ManagerLists.Content, ManagerLists.Device, ManagerLists.Game, ManagerLists.SoftRestart, ManagerLists.SwitchMode }
                .SelectMany(list => list).Select(action => $"LoadingMessage_{action.methodName}_{action.managerType}"),
            .. FramedDialogs().Select(dialog => "DialogTitle_" + dialog.Name),
        ];
        var speakers = typeof(CommonNarrator).GetFields().Select(field => (NarratorPanel.Options)field.GetValue(null)!)
            .Select(speaker => $"Narrator_{speaker.narratorName}_{speaker.narratorState}");

        // Conditions on a level say at least, at most or exactly in texts of their own.
        var lost = texts.Where(text => !_texts.ContainsKey(text) && !_texts.ContainsKey(text + "_ge"))
            .Concat(speakers.Except(_sprites.Keys)).ToList();
        Assert.True(lost.Count == 0, "These names lead nowhere:\n" + string.Join("\n", lost));
    }

    private static IEnumerable<string> ClassesOf<T>(string prefix) =>
        typeof(T).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract).Select(type => prefix + type.Name);

    /// <summary>Dialogs below a title bar, which would be empty without a text. Some always get their title from elsewhere.</summary>
    private static IEnumerable<Type> FramedDialogs() => TemplateLibrary.Names
        .Select(name => TemplateLibrary.Find(name)?.GetComponent<BaseDialog>())
        .Where(dialog => dialog?.framePrefab?.GetComponent<BaseDialogFrame>() is { titleText.Object.ActiveSelf: true })
        .Select(dialog => dialog!.GetType())
        .Except([
            typeof(ConfirmDialog), typeof(TrophiesDialog), typeof(QuestCompleteDialog), typeof(BarrierDialog), typeof(PrestigeConfirmDialog),
            typeof(SoftWallInfoDialog),
        ]);

    private static string SourcesOf(string project, [CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", "..", project));

    /// <summary>GetText("Name") or GetPrefixedText("Prefix_", "Name"), with nothing more to the name.</summary>
    [GeneratedRegex("""(?<operation>\w+)(<\w+>)?\((\s*"(?<prefix>\w+_)",)?\s*"(?<name>\w*[^_\W])"\s*[,)]""")]
    private static partial Regex CallWithName();
}
