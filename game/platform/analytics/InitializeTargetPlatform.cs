namespace Pivora;

/// <summary>Tells the publisher's platform at its start where it runs.</summary>
public static class InitializeTargetPlatform
{
    public static bool isMobile { get; private set; }

    public static void Initialize()
    {
        isMobile = true;
        Log.Info("Pivora target platform is mobile");
    }
}
