using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>What a tier takes, and how far the player is.</summary>
[RecordFamily]
public interface IObjective
{
    double GetRequiredAmount();

    double GetCurrentAmount();

    bool Check();

    string LocalizeRequiredAmount();

    string LocalizeCurrentAmount();

    string LocalizeTitle();

    string Localize();
}
