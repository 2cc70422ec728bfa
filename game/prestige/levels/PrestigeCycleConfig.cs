using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Templates;
using Moonforge.Production;

namespace Moonforge.Prestige;

/// <summary>A time during which some of a level's investments stand on the board.</summary>
public class PrestigeCycleConfig
{
    [NameOf<InvestmentConfig>]
    public List<string>? activeInvestments;

    /// <summary>In seconds.</summary>
    public int cyclePeriod;

    /// <summary>The name of a sprite.</summary>
    [SpriteName]
    public string? icon;

    /// <summary>Names the barrier too.</summary>
    [TemplateName("Barrier_")]
    public string? boardPrefabName;

    public Sprite? GetIcon() => string.IsNullOrEmpty(icon) ? null : SpriteManager.instance.LoadSprite(icon);
}
