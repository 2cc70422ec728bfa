namespace Moonforge.Tutorials;

public sealed partial class NarratorDialog
{
    public sealed class Options
    {
        public string? message;
        public NarratorPanel.Options? narratorOptions;

        /// <summary>The speaker stands on the other side from now on.</summary>
        public bool flipNarrator;

        /// <summary>The town stands still meanwhile.</summary>
        public bool pauseGame;

        /// <summary>There is time to read before a tap leads on.</summary>
        public bool dismissDelay = true;

        /// <summary>The bubble grows out of the speaker.</summary>
        public bool tween = true;

        /// <summary>Is told of each message that was read.</summary>
        public NarratorTutorial? tutorial;

        /// <summary>The last message was read.</summary>
        public Action? onCloseCallback;
    }
}
