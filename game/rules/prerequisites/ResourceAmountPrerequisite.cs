/*
 * Compares a resource's balance in the configured game mode with amount. Forcing works out a
 * balance that passes or fails the same comparison and books the difference to the player, so it
 * changes the balance that Check reads.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.Rules;

/// <summary>Compares a balance with an amount.</summary>
public class ResourceAmountPrerequisite : BasePrerequisite, IValidatable
{
    public GameMode gameMode;

    [NameOf<ResourceConfig>]
    public string? resourceName;

    public double amount = ValidatableUtil.UNDEFINED_DOUBLE;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(resourceName, nameof(resourceName)) && IsSet(amount, nameof(amount))
        && ComparisonUtil.Compare(GetBalance(), amount, comparisonType);

    public bool TryValidate() => !Check() && SetBalance(ValidatableUtil.GetValidValue(amount, comparisonType));

    public bool TryInvalidate() => Check() && SetBalance(ValidatableUtil.GetInvalidValue(amount, comparisonType));

    public override Dictionary<string, string> GetLocalizationReplacements() => new()
    {
        ["resource"] = LocalizationManager.instance.GetResourceName(resourceName ?? "", amount: amount),
        ["amount"] = StringUtil.Abbreviate(amount),
    };

    /// <summary>
    /// The name has to be set: Check and SetBalance both test it before they call this.
    /// </summary>
    private double GetBalance() => ResourceManager.instance.GetResourceAmount(resourceName!, gameMode);

    private bool SetBalance(double balance)
    {
        // Check also fails on missing settings, so they are tested again here, as is a target
        // balance that couldn't be given.
        if (string.IsNullOrEmpty(resourceName) || amount == ValidatableUtil.UNDEFINED_DOUBLE
            || balance == ValidatableUtil.UNDEFINED_DOUBLE)
        {
            return false;
        }
        // The manager takes a change, not a total: going from 30 to 100 passes 70, and from 120 to
        // 100 passes -20.
        ResourceManager.instance.ModifyResourceAmount(resourceName, balance - GetBalance(), gameMode: gameMode);
        return true;
    }
}
