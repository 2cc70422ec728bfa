using Moonforge.Content;
using Moonforge.Engine.Drawing;

namespace Moonforge.Tutorials;

/// <summary>Shows who speaks as a picture that doesn't move.</summary>
public sealed class NarratorStaticPanel : NarratorPanel
{
    public Image? narratorImage;

    public override void LoadNarrator()
    {
        ReleaseNarrator();
        if (!HasName())
            return;
        var name = $"{options!.narratorName}_{options.narratorState}";
        if (SpriteManager.instance.LoadPrefixedSprite("Narrator_", name) is not { Name: not "DefaultIcon" } sprite)
        {
            Log.Warning("Missing sprite " + name, this);
            return;
        }
        SetSprite(narratorImage, sprite);
        narratorImage?.Color = narratorImage.Color.WithAlpha(1);
    }

    public override void ReleaseNarrator()
    {
        narratorImage?.Sprite = null;
        narratorImage?.Color = narratorImage.Color.WithAlpha(0);
    }
}
