namespace Moonforge.Core;

/// <summary>What the player sees before there is a loading screen.</summary>
public sealed class GameBackgroundPanel : BaseBehaviour
{
    public SceneObject? backgroundImage;

    public SceneObject? titleArt;

    public void Deactivate() => Object.SetActive(false);

    protected override void OnCreated()
    {
        backgroundImage?.SetActive(true);
        titleArt?.SetActive(true);
    }
}
