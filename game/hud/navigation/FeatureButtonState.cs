/*
 * NotReady, the default value, stands until a button's first Refresh.
 */
namespace Moonforge.Hud;

public enum FeatureButtonState
{
    NotReady,
    Invisible,
    Locked,
    Active,
}
