using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Economy;

/// <summary>How amounts read.</summary>
public sealed partial class ResourceManager
{
    /// <summary>Resources of events have texts and icons for each event.</summary>
    public string TryAppendEligibleEventTemplateName(string resourceName, GameMode gameMode) =>
        gameMode == GameMode.UserEvent || HasResourceTag(resourceName, ResourceTag.EVENT)
            ? UserEventManager.instance.TryAppendEligibleEventTemplateName(resourceName)
            : resourceName;

    public string LocalizeResource(string resourceName, double amount)
    {
        var texts = LocalizationManager.instance;
        var amountText = StringUtil.Abbreviate(amount);
        return HasResourceTag(resourceName, ResourceTag.ICONIZED_NAME)
            ? texts.GetResourceIcon(resourceName) + amountText
            : $"{amountText} {texts.GetResourceName(resourceName, amount: amount)}";
    }

    public string LocalizeResources(IReadOnlyDictionary<string, double>? amounts, string separator) => string.Join(
        separator, (amounts ?? new Dictionary<string, double>()).Select(entry => LocalizeResource(entry.Key, entry.Value)));

    /// <summary>How much of a resource comes by itself, and how often.</summary>
    public string LocalizeResourceGeneration(string resourceName)
    {
        if (GetResourceGeneratorConfig(resourceName) == null)
            return "";
        var texts = LocalizationManager.instance;
        return texts.GetText("resource_generation_info", new Dictionary<string, string>
        {
            ["resource"] = texts.GetResourceName(resourceName, amount: GetResourceGeneratorBonus(resourceName)),
            ["amount"] = StringUtil.FormatInt(GetResourceGeneratorBonus(resourceName)),
            ["duration"] = texts.FormatTime(GetResourceGeneratorInterval(resourceName), 2),
        });
    }

    public string LocalizeAppliedResourceEffects(string resourceName) => string.Join(
        "\n\n",
        (effectApplicatorsByResourceName.GetValueOrDefault(resourceName) ?? [])
            .Select(applicator => applicator.GetLocalizedDescription())
            .Where(description => !string.IsNullOrEmpty(description)));
}
