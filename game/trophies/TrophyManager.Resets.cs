namespace Moonforge.Trophies;

/// <summary>Takes records back, or puts them aside.</summary>
public sealed partial class TrophyManager
{
    public void ResetTrophy(string trophyName, string trophyType, bool removeModel, bool archive) { }

    public void ResetAllTrophies(string trophyType, bool removeModel) { }

    public void RemoveAllTrophyModels(string trophyType) => trophiesUpdatedEvent.Raise(trophyType);
}
