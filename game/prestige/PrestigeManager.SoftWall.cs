namespace Moonforge.Prestige;

/// <summary>Holds the player at the end of the road until there is more of it.</summary>
public sealed partial class PrestigeManager
{
    public bool IsSoftWallActive() => GetPrestigeModel()?.softWallActive == true;

    public void SetSoftWallActive(bool active)
    {
        if (GetPrestigeModel() is { } model)
            model.softWallActive = active;
    }

    public void DeactivateSoftWall() { }
}
