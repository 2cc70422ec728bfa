using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Trophies;

/// <summary>A quest about a resource.</summary>
public class ResourceQuestTrophyConfig : BaseQuestTrophyConfig
{
    [NameOf<ResourceConfig>]
    public string? resource;

    public override string GetCategory() => $"Resource_{action?.GetActionName()}_{resource}";

    public override string GetInstructionsLocalizationLKey() => $"{base.GetInstructionsLocalizationLKey()}_{resource}";

    protected override string GetKind() => "Resource";

    protected override string? GetTarget() => resource;

    protected override string? GetDrawnTarget(BaseTrophyModel? trophyModel) =>
        (trophyModel as ResourceQuestTrophyModel)?.resourceName;

    protected override BaseQuestTrophyModel BuildTrophyModel(string? target) => new ResourceQuestTrophyModel { resourceName = target };

    protected override Sprite? GetTargetIcon(string target) => SpriteManager.instance.GetResourceIcon(target);

    protected override string LocalizeTarget(string target) => LocalizationManager.instance.GetResourceName(target);
}
