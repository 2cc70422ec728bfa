using Moonforge.Content;
using Moonforge.Trophies;

namespace Moonforge.LiveOps;

/// <summary>A goal of an event. Each tier pays as soon as it is reached.</summary>
public class UserEventTrophyConfig : DefaultTrophyConfig
{
    public override string GetTrophyType() => TrophyType.USER_EVENT_ACHIEVEMENT;

    public override bool IsAutoClaim() => true;

    public override string? GetToasterTitle(int tier, BaseTrophyModel? trophyModel) =>
        LocalizationManager.instance.GetPrefixedText("ToasterTitle_", TrophyType.USER_EVENT_ACHIEVEMENT);
}
