/*
 * Offers shared speaker settings, each pairing a narrator's name with a mood. Make builds one
 * object per field when the class is initialised, and whoever uses a field gets that same object.
 * The fields are readonly, but the objects aren't: a name assigned to one of them, as
 * UserEventTutorial does with the speakers of its settings, would show wherever that object is
 * used.
 */
namespace Moonforge.Tutorials;

/// <summary>Ready-made speakers.</summary>
public static class CommonNarrator
{
    /// <summary>
    /// Uses a name constant of its own, apart from the one behind OSMER_ANGRY, so the two can be
    /// told apart by narratorName.
    /// </summary>
    public static readonly NarratorPanel.Options ASCENSION_OSMER_ANGRY = Make(NarratorName.ASCENSION_OSMER, NarratorStateName.ANGRY);
    public static readonly NarratorPanel.Options ASCENSION_OSMER_HAPPY = Make(NarratorName.ASCENSION_OSMER, NarratorStateName.HAPPY);
    public static readonly NarratorPanel.Options ASCENSION_OSMER_NEUTRAL = Make(NarratorName.ASCENSION_OSMER, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options ASCENSION_OSMER_SAD = Make(NarratorName.ASCENSION_OSMER, NarratorStateName.SAD);
    public static readonly NarratorPanel.Options ASCENSION_AMBREL_NEUTRAL = Make(NarratorName.ASCENSION_AMBREL, NarratorStateName.NEUTRAL);
    /// <summary>
    /// The DEFAULT speakers carry the name RULFIN. Another default speaker means changing these
    /// four lines together, or the moods would belong to different figures.
    /// </summary>
    public static readonly NarratorPanel.Options DEFAULT_ANGRY = Make(NarratorName.RULFIN, NarratorStateName.ANGRY);
    public static readonly NarratorPanel.Options DEFAULT_HAPPY = Make(NarratorName.RULFIN, NarratorStateName.HAPPY);
    public static readonly NarratorPanel.Options DEFAULT_NEUTRAL = Make(NarratorName.RULFIN, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options DEFAULT_SAD = Make(NarratorName.RULFIN, NarratorStateName.SAD);
    public static readonly NarratorPanel.Options AMBREL_NEUTRAL = Make(NarratorName.AMBREL, NarratorStateName.NEUTRAL);
    /// <summary>
    /// NarratorDialog compares speakers by name alone: going from DORVAN_ANGRY to DORVAN_SAD in its
    /// queue keeps the side, while going on to a speaker with another name flips it and plays a
    /// voice.
    /// </summary>
    public static readonly NarratorPanel.Options DORVAN_ANGRY = Make(NarratorName.DORVAN, NarratorStateName.ANGRY);
    public static readonly NarratorPanel.Options DORVAN_HAPPY = Make(NarratorName.DORVAN, NarratorStateName.HAPPY);
    public static readonly NarratorPanel.Options DORVAN_NEUTRAL = Make(NarratorName.DORVAN, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options DORVAN_SAD = Make(NarratorName.DORVAN, NarratorStateName.SAD);
    /// <summary>
    /// Holds the same name and mood as DEFAULT_ANGRY but is a separate object, so changing one
    /// leaves the other alone.
    /// </summary>
    public static readonly NarratorPanel.Options RULFIN_ANGRY = Make(NarratorName.RULFIN, NarratorStateName.ANGRY);
    public static readonly NarratorPanel.Options RULFIN_HAPPY = Make(NarratorName.RULFIN, NarratorStateName.HAPPY);
    public static readonly NarratorPanel.Options RULFIN_NEUTRAL = Make(NarratorName.RULFIN, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options RULFIN_SAD = Make(NarratorName.RULFIN, NarratorStateName.SAD);
    public static readonly NarratorPanel.Options OSMER_ANGRY = Make(NarratorName.OSMER, NarratorStateName.ANGRY);
    public static readonly NarratorPanel.Options OSMER_HAPPY = Make(NarratorName.OSMER, NarratorStateName.HAPPY);
    public static readonly NarratorPanel.Options OSMER_NEUTRAL = Make(NarratorName.OSMER, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options OSMER_SAD = Make(NarratorName.OSMER, NarratorStateName.SAD);
    public static readonly NarratorPanel.Options TAVIK_ANGRY = Make(NarratorName.TAVIK, NarratorStateName.ANGRY);
    public static readonly NarratorPanel.Options TAVIK_HAPPY = Make(NarratorName.TAVIK, NarratorStateName.HAPPY);
    public static readonly NarratorPanel.Options TAVIK_NEUTRAL = Make(NarratorName.TAVIK, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options TAVIK_SAD = Make(NarratorName.TAVIK, NarratorStateName.SAD);
    /// <summary>
    /// From here on the speakers have only the neutral mood; another one needs a field of its own.
    /// </summary>
    public static readonly NarratorPanel.Options GUSKO_NEUTRAL = Make(NarratorName.GUSKO, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options WENDREL_NEUTRAL = Make(NarratorName.WENDREL, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options BAILIFF_NEUTRAL = Make(NarratorName.BAILIFF, NarratorStateName.NEUTRAL);
    public static readonly NarratorPanel.Options PROSPECTOR_NEUTRAL = Make(NarratorName.PROSPECTOR, NarratorStateName.NEUTRAL);

    /// <summary>
    /// Reads no other field of this class, so the order of the fields above doesn't matter. Both
    /// strings also end up in the names of voices: NarratorDialog appends name and mood to
    /// "Narrator_", NarratorConfirmDialog just the name.
    /// </summary>
    private static NarratorPanel.Options Make(string name, string state) => new() { narratorName = name, narratorState = state };
}
