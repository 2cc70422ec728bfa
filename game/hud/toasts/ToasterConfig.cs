using Moonforge.Rules;

namespace Moonforge.Hud;

/// <summary>When toasts come, and how long they stay.</summary>
public class ToasterConfig
{
    /// <summary>Without them there are none.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>In seconds.</summary>
    public float displayTime;

    /// <summary>Seconds between two of them.</summary>
    public float cooldownTime;

    /// <summary>The screens over which they wait. "MainScreen" is the board.</summary>
    public List<string>? screenBlackList;

    public bool IsScreenInBlackList(string activeScreenName) => screenBlackList?.Contains(activeScreenName) == true;

    public bool IsEnabled() => PrerequisiteHelper.CheckPrerequisites(prereqs);
}
