using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>Shows one thing in town and another at an event. It takes both.</summary>
public sealed class EventResourceComponentEnabler : BaseBehaviour
{
    public SceneObject? eventObjectTransform;
    public SceneObject? defaultObjectTransform;

    protected override void OnStart()
    {
        if (!eventObjectTransform.Exists() || !defaultObjectTransform.Exists())
            return;
        var isTown = GameManager.instance.gameMode == GameMode.Default;
        eventObjectTransform.SetActive(!isTown);
        defaultObjectTransform.SetActive(isTown);
    }
}
