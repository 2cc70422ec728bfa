/*
 * Fills a page with a message's text and banner and keeps the message, which NewsDialog reads once
 * the page is reached.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.LiveOps;

/// <summary>A page of the news.</summary>
public sealed class NewsDialogCell : BaseBehaviour
{
    public Image? bannerImage;
    public Label? bannerMessage;

    public NewsMessageConfig? message { get; private set; }

    public void Populate(NewsMessageConfig? message)
    {
        if (message == null)
        {
            Log.Warning("Options are null.", this);
            return;
        }
        this.message = message;
        var texts = LocalizationManager.instance;
        // The body may be a key or the text itself: what the localization doesn't know is shown as
        // it stands.
        if (message.messageBodyKey is { Length: > 0 } key)
            SetText(bannerMessage, texts.HasText(key) ? texts.GetText(key) : key);
        var sprites = SpriteManager.instance;
        // The placeholder for a missing sprite must not replace the image already there.
        if (sprites.LoadSprite(message.bannerAssetName) is { } banner && banner != sprites.missingSprite)
            SetSprite(bannerImage, banner);
    }
}
