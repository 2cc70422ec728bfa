/*
 * Holds while the game manager's current mode equals the configured one.
 */
using Moonforge.Core;

namespace Moonforge.Rules;

public class GameModePrerequisite : BasePrerequisite
{
    public GameMode gameMode;

    public override bool Check() => GameManager.instance.gameMode == gameMode;
}
