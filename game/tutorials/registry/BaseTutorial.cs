namespace Moonforge.Tutorials;

/// <summary>Base of whatever guides the player: it lives on the registry's object from its start to its end.</summary>
public abstract class BaseTutorial : Component
{
    public TutorialConfig? config { get; private set; }

    /// <summary>The guiding has begun.</summary>
    public bool initialized { get; protected set; }

    /// <summary>It has ended, and is gone with the next frame.</summary>
    internal bool hasEnded { get; set; }

    public void Populate(TutorialConfig tutorialConfig) => config = tutorialConfig;

    public virtual IEnumerator<Wait> Initialize()
    {
        yield return Wait.NextFrame;
    }

    /// <summary>Ends the tutorial.</summary>
    /// <param name="track">Whether the player did it, so that it never comes again.</param>
    public virtual void OnFinished(bool track) => TutorialManager.instance.FinishTutorial(this, track);

    /// <summary>Whether the player can do nothing else meanwhile.</summary>
    public virtual bool IsInescapable() => initialized;
}
