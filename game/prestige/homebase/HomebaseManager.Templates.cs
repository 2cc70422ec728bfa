using Moonforge.Content;

namespace Moonforge.Prestige;

/// <summary>How places and things look.</summary>
public sealed partial class HomebaseManager
{
    public string? GetPrefabKeyOnSlot(string? slotId) => GetSlotConfig(slotId) == null ? null : GetPrefabName(slotId);

    public SceneObject? GetPrefabOnSlot(string? slotId) => GetPrefab(GetPrefabKeyOnSlot(slotId));

    public string? GetPrefabKeyOnItem(string? itemId) => GetItemConfig(itemId) == null ? null : GetPrefabName(itemId);

    public string? GetPrefabKeyOnItem(string? itemId, string? slotId) => GetSlotConfig(slotId) == null ? null : GetPrefabKeyOnItem(itemId);

    public SceneObject? GetPrefabOnItem(string? itemId) => GetPrefab(GetPrefabKeyOnItem(itemId));

    public SceneObject? GetPrefabOnItem(string? itemId, string? slotId) => GetPrefab(GetPrefabKeyOnItem(itemId, slotId));

    private static string? GetPrefabName(string? id) =>
        PrefabManager.instance.GetPrefabNameForCurrentGameMode(id + HomebaseTags.PREFAB_SUFIX);

    private static SceneObject? GetPrefab(string? prefabName) =>
        string.IsNullOrEmpty(prefabName) ? null : PrefabManager.instance.GetPrefab(prefabName);
}
