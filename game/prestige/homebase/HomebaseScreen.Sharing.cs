using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using Moonforge.Engine.Window;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>A picture of the yard for others to see.</summary>
public sealed partial class HomebaseScreen
{
    private const string PICTURE_FILE = "Moonforge.png";

    /// <summary>What the picture shows, a square. What lies in it is seen there only: the sky at the back, the game's name in front.</summary>
    public SceneObject? backgroundImage;

    private Routine? m_sharing;

    public static event Action? TapShareButtonEvent;

    public void Share()
    {
        if (m_sharing is { IsEnded: false })
            return;
        m_sharing = StartSteps(ShareInternal());
        AnalyticsHelper.TrackNavActionEvent("Homebase screen", "Share Button", null, AnalyticsHelper.NAV_ACTION_CLICKED);
    }

    private IEnumerator<Wait> ShareInternal()
    {
        TapShareButtonEvent.Raise();
        if (!backgroundImage.Exists())
            yield break;
        var path = UserFolder.PathOf(PICTURE_FILE);
        var picture = DrawPicture(backgroundImage);
        // The file takes as long as many frames.
        var writing = Task.Run(() =>
        {
            using (picture)
                File.WriteAllBytes(path, picture.ToPng());
        });
        yield return Wait.Until(() => writing.IsCompleted);
        if (writing.Exception != null)
        {
            Log.Exception(writing.Exception, this);
            yield break;
        }
        Log.Info("Homebase - Image for sharing saved to " + path, this);
        ShareImage(path);
    }

    /// <summary>
    /// The yard without the marks of its places, and without those that aren't the player's yet. It is as sharp as on the
    /// screen: in another size, everything would have to be drawn anew.
    /// </summary>
    private RenderTexture DrawPicture(SceneObject frame)
    {
        var corner = frame.ToWorld(new Vector2(frame.LocalRect.Left, frame.LocalRect.Bottom));
        var size = frame.ToWorld(new Vector2(frame.LocalRect.Right, frame.LocalRect.Top)) - corner;
        SceneObject[] shown =
        [
            frame.Children[0],
            .. slotsContainer!.Children.Where(child => child.GetComponent<HomebaseSlot>() is not { isOwned: false }),
            .. frame.Children.Skip(1),
        ];
        m_homebaseSlots.ForEach(slot => slot.HideMarks());
        var picture = PictureMaker.Of(shown, new Rect(corner.X, corner.Y, size.X, size.Y), Display.Scale);
        RefreshSlots();
        return picture;
    }

    /// <summary>A desktop has nobody to hand it to: the player learns where it is, and can paste what to say about it.</summary>
    private static void ShareImage(string filePath)
    {
        if (HomebaseManager.instance.config is not { } config)
            return;
        var texts = LocalizationManager.instance;
        Clipboard.Copy(texts.GetText("SocialSharing_Text", new Dictionary<string, string>
        {
            ["appStoreLink"] = config.appStoreUrl ?? "",
            ["googlePlayLink"] = config.googlePlayUrl ?? "",
        }).Trim());
        DialogHelper.DisplayAlertDialog(
            texts.GetText("SocialSharing_Subject"),
            texts.GetText("SocialSharing_Saved", new Dictionary<string, string> { ["path"] = filePath }));
    }
}
