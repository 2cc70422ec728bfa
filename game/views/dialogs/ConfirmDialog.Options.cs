using Moonforge.Engine.Assets;

namespace Moonforge.Views;

public partial class ConfirmDialog
{
    /// <summary>What the dialog shows and calls.</summary>
    public class Options
    {
        /// <summary>None keeps the usual title of the dialog's class.</summary>
        public string? titleText;
        public string? messageText;
        public bool acceptButtonVisible = true;
        public Sprite? acceptButtonBackgroundSprite;
        public Sprite? acceptButtonIconSprite;
        public string? acceptButtonText;
        public Action? acceptButtonCallback;
        public bool cancelButtonVisible;
        public Sprite? cancelButtonBackgroundSprite;
        public Sprite? cancelButtonIconSprite;
        public string? cancelButtonText;
        public Action? cancelButtonCallback;
        public bool closeButtonVisible;
        public Action? closeButtonCallback;

        /// <summary>A tap beside the dialog doesn't close it.</summary>
        public bool forceClose;

        /// <summary>Seconds of real time between two calls of <see cref="updateCallback"/>; 0 or less is never.</summary>
        public float updateInterval;
        public Action<ConfirmDialog>? updateCallback;

        /// <summary>The dialog's name in analytics; none is its class.</summary>
        public string? navElementName;
    }
}
