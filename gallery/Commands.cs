using System.Globalization;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;

namespace Moonforge.Gallery;

/// <summary>Reads the command line and says what was made.</summary>
internal static class Commands
{
    private const string Help = """
        Draws to PNG files in the folder "out", without a window:
          sprites [part of a name]      contact sheet of the sprites
          sprite Name [size]            one sprite, large
          template Name                 a template; with sample data when gallery/samples has a file of its name
          film Name [seconds] [tap]     twelve pictures of a template while it moves, or while it is tapped
          templates [part of a name]    contact sheet of the templates
          moves BellFoundry Rulfin:People
                                        how parts of sprites move by a state table, theirs or another one
          play "wait 2; tap AcceptButton; shot"
                                        the running game; see gallery/README.md for the words
          screens [language]            all that the running game can show: a contact sheet, and each picture
          sounds [part of a name]       the sounds as WAV files, with their lengths and levels
          all                           the sheets of all sprites and templates
        --size 1080x2340 sets the window's size, --out another folder.
        """;

    public static int Run(string[] args)
    {
        var errors = 0;
        Log.Written += entry =>
        {
            if (entry.Type == LogType.Info)
                return;
            errors += entry.Type == LogType.Warning ? 0 : 1;
            Console.Error.WriteLine($"{entry.Type}: {(entry.Type == LogType.Exception ? entry.StackTrace : entry.Message)}");
        };
        // Started from the sources, the gallery shows their data as they are now, without another build.
        if (Directory.Exists("data"))
            DataFolder.Root = Directory.GetCurrentDirectory();
        try
        {
            Do(TakeOptions(args));
        }
        catch (Exception failure) when (failure is FormatException or InvalidOperationException or TimeoutException or KeyNotFoundException)
        {
            // Something in the command or its script. The pictures up to there are of use.
            Log.Error(failure.Message);
        }
        Studio.Finish();
        return errors == 0 ? 0 : 1;
    }

    /// <summary>Gives the words that are left.</summary>
    private static string[] TakeOptions(string[] args)
    {
        var words = new Queue<string>(args);
        var rest = new List<string>();
        while (words.TryDequeue(out var word))
        {
            if (word == "--size")
                Studio.Size = ReadSize(words.Dequeue());
            else if (word == "--out")
                Studio.Folder = words.Dequeue();
            else
                rest.Add(word);
        }
        return [.. rest];
    }

    private static void Do(string[] words)
    {
        switch (words)
        {
            case ["sprites", .. var filter]:
                Sprites.DrawSheet(filter.FirstOrDefault(""));
                break;
            case ["sprite", var name, .. var size]:
                Sprites.Draw(name, size.Length > 0 ? float.Parse(size[0], CultureInfo.InvariantCulture) : 1024);
                break;
            case ["template", var name]:
                Templates.Draw(name);
                break;
            case ["film", var name, var seconds, "tap"]:
                Templates.DrawFilm(name, double.Parse(seconds, CultureInfo.InvariantCulture), isTapped: true);
                break;
            case ["film", var name, .. var seconds]:
                Templates.DrawFilm(name, seconds.Length > 0 ? double.Parse(seconds[0], CultureInfo.InvariantCulture) : 1);
                break;
            case ["templates", .. var filter]:
                Templates.DrawSheet(filter.FirstOrDefault(""));
                break;
            case ["moves", .. var figures]:
                Moves.Draw(figures);
                break;
            case ["play", var script]:
                Play.InNewGame(play => play.Do(script));
                break;
            case ["screens", .. var language]:
                ScreenSheet.Draw(language.FirstOrDefault("English"));
                break;
            case ["sounds", .. var filter]:
                Sounds.Save(filter.FirstOrDefault(""));
                break;
            case ["all"]:
                Sprites.DrawSheet("");
                Templates.DrawSheet("");
                break;
            default:
                Console.WriteLine(Help);
                break;
        }
    }

    private static (int Width, int Height) ReadSize(string text)
    {
        var parts = text.Split('x');
        return (int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}
