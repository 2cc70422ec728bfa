using Moonforge.Core;

namespace Moonforge.Platform;

/// <summary>Achievements of the platform's own game service. They are switched off.</summary>
public sealed class PlatformAchievementManager : BaseManager<PlatformAchievementManager>
{
    public IEnumerator<Wait> UpdatePlatformAchievementStatus()
    {
        yield return Wait.NextFrame;
    }
}
