using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Values;
using Moonforge.LiveOps;

namespace Moonforge.Workers;

/// <summary>Somebody who can run a workshop.</summary>
public class WorkerConfig : ICellData
{
    [TemplateName("Worker_")]
    [TextKey("WorkerName_")]
    [TextKey("WorkerDescription_")]
    [SpriteKey("WorkerIcon_")]
    public string? name;

    public WorkerGender gender;

    public WorkerRarity rarity;

    public List<string>? tags;

    /// <summary>The name in analytics.</summary>
    public string? id;

    /// <summary>Whose sprites show the worker.</summary>
    public GameMode gameMode;

    public string? GetId() => name;

    /// <summary>The figure on the board; an event may have one of its own.</summary>
    public string GetPrefabName(bool forActiveEvent = false) =>
        forActiveEvent ? UserEventManager.instance.TryAppendActiveEventTemplateName("Worker_" + name) : "Worker_" + name;

    public Color GetRarityColor() => WorkerManager.instance.GetRarityColor(rarity);

    public string LocalizeName() => LocalizationManager.instance.GetPrefixedText("WorkerName_", name);

    public string LocalizeDescription() => LocalizationManager.instance.GetPrefixedText("WorkerDescription_", name);

    public string LocalizeRarity(bool includeColor = true) => WorkerManager.instance.LocalizeRarity(rarity, includeColor);

    public Sprite? LoadIcon(GameMode gameMode = GameMode.None) => SpriteManager.instance.LoadWorkerIcon(name, gameMode);

    public Sprite? LoadBackgroundImage(GameMode gameMode = GameMode.None) =>
        SpriteManager.instance.LoadWorkerBackgroundImage(rarity, gameMode);
}
