using Moonforge.Tests.Session;

/// <summary>
/// The runtime calls this before the main program when it is told to. So the test program can run as a game that somebody
/// else kills; see <see cref="KillTests"/>.
/// </summary>
internal static class StartupHook
{
    public static void Initialize()
    {
        if (Environment.GetEnvironmentVariable(KillTests.FolderVariable) is { } folder)
            KillTests.PlayAndSave(folder);
    }
}
