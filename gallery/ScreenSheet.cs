using Moonforge.Engine.Drawing;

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
            {
                try { play.Do(screen.Way); } catch (Exception e) { Console.Error.WriteLine(screen.Name + ": " + e.Message); }
                var picture = PictureMaker.OfWindow();
                Studio.Save(picture, $"{pictures.Count:00} {screen.Name}");
                pictures.Add((screen.Name, picture));
                play.GoBack();
            }
        });
        var sheet = new Sheet(new(270, 480), columns: 10);
        foreach (var (name, picture) in pictures)
            sheet.Add(name, new(picture.Width, picture.Height)).Texture = picture;
        sheet.Save("screens");
    }
}
