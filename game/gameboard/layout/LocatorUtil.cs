using Halvix;

namespace Moonforge.Board;

/// <summary>Finds places that are numbered.</summary>
public static class LocatorUtil
{
    /// <summary>The places that bear the prefix and a number, from 1 on; the first missing one ends the search.</summary>
    public static List<T> FindLocators<T>(SceneObject? parent, string locatorPrefix, int locatorMax)
        where T : Component
    {
        var locators = new List<T>();
        while (locators.Count < locatorMax
            && SceneObjectUtil.FindChildComponent<T>(parent, $"{locatorPrefix}{locators.Count + 1}", suppressDebugLog: true) is { } locator)
        {
            locators.Add(locator);
        }
        return locators;
    }
}
