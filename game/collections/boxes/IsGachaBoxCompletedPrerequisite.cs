/*
 * Compares a box's completion with the wanted value, finding the box by index and game mode. A
 * disabled mode or missing box fails the check, even when completed is false. TryValidate and
 * TryInvalidate change the player's model only if the check's result has to flip.
 */
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>Asks whether the player has emptied a box, given by its place among the boxes of a game mode.</summary>
public class IsGachaBoxCompletedPrerequisite : BasePrerequisite, IValidatable
{
    public int index;

    public bool completed = true;

    public GameMode gameMode;

    private static GachaBoxManager boxes => GachaBoxManager.instance;

    public override bool Check() => IsSet(index >= 0, nameof(index))
        && GetBoxName() is { } name && boxes.IsGachaBoxCompleted(name) == completed;

    public bool TryValidate() => !Check() && SetCompleted(completed);

    public bool TryInvalidate() => Check() && SetCompleted(!completed);

    private string? GetBoxName() => boxes.IsEnabled(gameMode) ? boxes.GetGachaBoxConfig(index, gameMode)?.name : null;

    private bool SetCompleted(bool value)
    {
        var name = GetBoxName();
        if (boxes.GetGachaBoxConfig(name) is not { boxItems: { Count: > 0 } items } || boxes.GetGachaBox(name) is not { } model)
            return false;
        // Completing sets each pull count to its item's full count. Otherwise only the first item
        // changes, to one short: with count 5 it becomes 4.
        if (value)
            items.ForEach(item => model.SetGachaBoxItemPullCount(item?.name, item?.count ?? 0));
        else
            model.SetGachaBoxItemPullCount(items[0].name, items[0].count - 1);
        model.completed = value;
        return true;
    }
}
