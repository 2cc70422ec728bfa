namespace Moonforge.Tutorials;

/// <summary>The moods; each is also the trigger of a narrator's figure.</summary>
public static class NarratorStateName
{
    public const string ANGRY = "Angry";
    public const string HAPPY = "Happy";
    public const string NEUTRAL = "Neutral";
    public const string SAD = "Sad";
}
