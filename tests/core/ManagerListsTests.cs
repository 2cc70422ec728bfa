/*
 * Looks up by reflection each manager and operation that the start, reset, restart and mode lists
 * name as text, so that a misspelt entry fails here.
 */
using Moonforge.Core;
using Moonforge.Engine.Steps;

namespace Moonforge.Tests.Core;

/// <summary>Managers are started by name, so a wrong one would cost no more than a warning among many.</summary>
public sealed class ManagerListsTests
{
    [Fact]
    public void The_lists_name_operations_as_the_managers_offer_them()
    {
        ManagerAction[] actions =
        [
            .. ManagerLists.Content, .. ManagerLists.Device, .. ManagerLists.Game, .. ManagerLists.SessionReset,
            .. ManagerLists.ContentReset, .. ManagerLists.SoftRestart, .. ManagerLists.SwitchMode, .. ManagerLists.PreReset(true),
        ];
        var managers = typeof(IManager).Assembly.GetTypes().ToLookup(type => type.Name);

        // An unknown name gives an empty group and a shared one gives several types; Single throws
        // on both.
        Assert.All(actions, action => Assert.True(CanRun(managers[action.managerType].Single(), action), $"{action}"));
    }

    /// <summary>
    /// A method that is not found yields null, which differs from the required return type and so
    /// fails too.
    /// </summary>
    private static bool CanRun(Type manager, ManagerAction action) =>
        manager.IsAssignableTo(typeof(IManager))
        && ManagerInvoker.FindOperation(manager, action.methodName, action.methodParameter != null)?.ReturnType == typeof(IEnumerator<Wait>);
}
