namespace Moonforge.Production;

/// <summary>Something that helped the town for a part of the time away.</summary>
public interface IOfflineAction
{
    void ApplyBonus();

    void RemoveBonus();
}
