using Moonforge.Core;
using Moonforge.Engine.Steps;

namespace Moonforge.Tests.Core;

/// <summary>Managers are started by name, so a wrong one would cost no more than a warning among many.</summary>
public sealed class ManagerListsTests
{
    /// <summary>Managers that the lists know already. Whoever builds one takes its name out.</summary>
    private static readonly string[] s_toCome =
    [
        "QuestItemManager", "RatingsManager",
    ];

    [Fact]
    public void The_lists_name_operations_as_the_managers_offer_them()
    {
        ManagerAction[] actions =
        [
            .. ManagerLists.Content, .. ManagerLists.Device, .. ManagerLists.Game, .. ManagerLists.SessionReset,
            .. ManagerLists.ContentReset, .. ManagerLists.SoftRestart, .. ManagerLists.SwitchMode, .. ManagerLists.PreReset(true),
        ];
        var managers = typeof(IManager).Assembly.GetTypes().ToLookup(type => type.Name);

        var lost = actions.Where(action => managers[action.managerType].SingleOrDefault() is { } manager
            ? IsBegun(manager) && !CanRun(manager, action)
            : !s_toCome.Contains(action.managerType));

        Assert.Empty(lost);
    }

    private static bool CanRun(Type manager, ManagerAction action) =>
        manager.IsAssignableTo(typeof(IManager))
        && ManagerInvoker.FindOperation(manager, action.methodName, action.methodParameter != null)?.ReturnType == typeof(IEnumerator<Wait>);

    /// <summary>One without any of these operations is only the face that others know, until it is built.</summary>
    private static bool IsBegun(Type manager) =>
        Enum.GetNames<ManagerMethodName>().Any(operation => manager.GetMember(operation).Length > 0);
}
