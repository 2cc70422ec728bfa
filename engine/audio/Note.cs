namespace Moonforge.Engine.Audio;

/// <summary>One note of a sound. Times are in seconds.</summary>
internal sealed record Note(Voice Voice, float Pitch, float Start, float Held, float Level, float Ring, float Pan)
{
    public float Length => Voice.LengthOf(Held, Ring);

    /// <summary>The pitch of a name such as "D5" or "F#4", in hertz; null if it is none.</summary>
    public static float? PitchOf(string name)
    {
        if (name is not [>= 'A' and <= 'G', .. var middle, >= '0' and <= '8'] || middle is not ("" or "#" or "b"))
            return null;
        var step = name[0] switch { 'C' => 0, 'D' => 2, 'E' => 4, 'F' => 5, 'G' => 7, 'A' => 9, _ => 11 };
        step += middle switch { "#" => 1, "b" => -1, _ => 0 };
        return 440 * MathF.Pow(2, (step - 9) / 12f + (name[^1] - '4'));
    }
}
