namespace Moonforge.Engine.Assets;

/// <summary>Where the program keeps what belongs to the player: settings, saved games, pictures, the log.</summary>
public static class UserFolder
{
    /// <summary>The folder, which is there as soon as it has been asked for. Tests set another one.</summary>
    public static string Root
    {
        get => field ??= MakeDefault();
        set;
    }

    public static string PathOf(string file) => Path.Combine(Root, file);

    /// <summary>The saved login opens the player's account, so nobody else may look in.</summary>
    private static string MakeDefault()
    {
        var parent = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        var folder = Directory.CreateDirectory(Path.Combine(parent.Length > 0 ? parent : Path.GetTempPath(), "Moonforge"));
        if (!OperatingSystem.IsWindows())
            folder.UnixFileMode &= UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        return folder.FullName;
    }
}
