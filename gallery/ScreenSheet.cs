using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;

namespace Moonforge.Gallery;

/// <summary>Goes through all <see cref="Screens"/> of the running game and keeps a picture of each.</summary>
internal static class ScreenSheet
{
    public static void Draw(string language)
    {
        var pictures = new List<(string Name, RenderTexture Picture)>();
        Play.InNewGame(play =>
        {
            play.Do($"language {language}");
            foreach (var screen in Screens.All)
                pictures.Add((screen.Name, Look(play, screen)));
        });
        var sheet = new Sheet(new(270, 480), columns: 12);
        foreach (var (name, picture) in pictures)
            sheet.Add(name, new(picture.Width, picture.Height)).Texture = picture;
        sheet.Save("screens");
        for (var i = 0; i < pictures.Count; i++)
            Studio.Save(pictures[i].Picture, $"screen{i:00} {pictures[i].Name}");
    }

    /// <summary>What can't be reached shows how far one came; the others have their pictures all the same.</summary>
    private static RenderTexture Look(Play play, Screen screen)
    {
        try
        {
            play.Do(screen.Way);
        }
        catch (Exception failure) when (failure is TimeoutException or InvalidOperationException)
        {
            Log.Error($"{screen.Name}: {failure.Message}");
        }
        var picture = PictureMaker.OfWindow();
        play.GoBack();
        return picture;
    }
}
