using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tutorials;

namespace Moonforge.Tests.Data;

/// <summary>Names that the game puts together from several fields, which no mark on one of them can tell.</summary>
internal static class JoinedNames
{
    public static IEnumerable<string> FindLost(DataWalk walk)
    {
        var (texts, sprites, traits) = (KeysOf("Localization"), KeysOf("Sprites"), GetTraitNames(walk));
        var sounds = walk.All<AudioClipConfig>().Select(sound => sound.Record.name!).ToHashSet();
        var names = new List<(string Place, HashSet<string> Known, string Name)>();
        foreach (var (place, guide) in walk.All<TutorialConfig>())
            names.AddRange(Enumerable.Range(1, guide.narratorSteps).Select(step => (place, texts, $"TutorialMessage_{guide.name}_{step}")));
        foreach (var (place, speaker) in walk.All<NarratorPanel.Options>())
            names.Add((place, sprites, $"Narrator_{speaker.narratorName}_{speaker.narratorState}"));
        foreach (var (place, pack) in walk.All<PackRewards>())
            names.AddRange([(place, texts, "RewardName_" + pack.localizationKey), (place, sprites, "PackRollReward_" + pack.localizationKey)]);
        foreach (var (place, building) in walk.All<InvestmentConfig>().Where(building => building.Record.type == InvestmentType.Seller))
            names.Add((place, sounds, "Investment_Drone_" + building.name));
        foreach (var (place, effect) in walk.All<BaseTraitEffect>())
        {
            var changed = (effect as BaseComboTraitEffect)?.comboTraitNames ?? [(effect as BaseSingleTraitEffect)?.trait ?? ""];
            names.AddRange(changed.Select(trait => (place, traits, trait + (effect.applyToAllActiveInvestments ? "_LanternStall" : ""))));
        }
        return names.Where(entry => !entry.Known.Contains(entry.Name)).Select(entry => $"{entry.Place}: {entry.Name}");
    }

    private static HashSet<string> KeysOf(string table) => [.. DataCheckTests.TableOf(table).Keys];

    /// <summary>Those of each building, and of each resource that comes by itself.</summary>
    private static HashSet<string> GetTraitNames(DataWalk walk) =>
    [
        .. walk.All<InvestmentConfig>().Select(building => building.Record.name!).SelectMany(name => new[]
        {
            TraitUtil.GetInvestmentSpeedTraitName(name),
            TraitUtil.GetInvestmentCapacityTraitName(name),
            TraitUtil.GetInvestmentCostTraitName(name),
            TraitUtil.GetInvestmentDroneCountTraitName(name),
            TraitUtil.GetInvestmentDroneMoveTimeTraitName(name),
        }),
        .. walk.All<ResourceConfig>().Where(resource => resource.Record.generator != null).Select(resource => resource.Record.name!)
            .SelectMany(name => new[] { TraitUtil.GetResourceGeneratorBonusTraitName(name), TraitUtil.GetResourceGeneratorIntervalTraitName(name) }),
    ];
}
