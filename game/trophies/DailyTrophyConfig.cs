using Moonforge.Content;

namespace Moonforge.Trophies;

/// <summary>A task that begins anew each day.</summary>
public class DailyTrophyConfig : DefaultTrophyConfig
{
    public override string GetTrophyType() => TrophyType.DAILY;

    public override string? GetToasterTitle(int tier, BaseTrophyModel? trophyModel) =>
        LocalizationManager.instance.GetPrefixedText("ToasterTitle_", "daily_unlocked");
}
