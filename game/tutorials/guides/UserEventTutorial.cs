/*
 * Speaks the lines written for the activated event template, or finishes untracked if there is
 * none with a name.
 */
using Moonforge.LiveOps;

namespace Moonforge.Tutorials;

/// <summary>Whoever runs an event says what is special about it.</summary>
public sealed class UserEventTutorial : NarratorTutorial
{
    public override IEnumerator<Wait> Initialize()
    {
        initialized = true;
        if (UserEventManager.instance.activatedTemplate is not { name: { } templateName } template)
        {
            OnFinished(track: false);
            yield break;
        }
        if (!string.IsNullOrEmpty(template.narratorName))
            config?.narratorOptions?.ForEach(speaker => speaker.narratorName = template.narratorName);
        // Settings named A and a template named B give the key A_B, so the first text is
        // TutorialMessage_A_B_1.
        DisplayNarratorDialog($"{config?.name}_{templateName}", null);
        yield return Wait.NextFrame;
    }
}
