using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>A link of a chain of tutorials: it waits for one thing that the player does.</summary>
public class TutorialStepConfig : TutorialConfig
{
    [NameOf<TutorialConfig>]
    public string? nextTutorialStepName;

    /// <summary>What the player is to do: one of <see cref="TutorialStepCompletionEvents"/>.</summary>
    public string? stepCompletionEvent;

    /// <summary>The tutorial whose flag remembers how far the chain has come.</summary>
    [NameOf<TutorialConfig>]
    public string? tutorialTrackingName;

    /// <summary>Which workshop it is about, from the gate downwards.</summary>
    public int plotIndex;

    /// <summary>Each event has its own texts.</summary>
    public bool appendEventTagForLocalization;

    /// <summary>The event needs no announcement any more.</summary>
    public bool preMarkEventDialogInterstitialSeen;

    /// <summary>It begins with the invitation to sign in.</summary>
    public bool displayQiroSignDialog;

    /// <summary>What stands in the gaps of the messages: one of <see cref="TutorialNarratorReplacementTarget"/> for each.</summary>
    public Dictionary<string, string>? narratorReplacements;
}
