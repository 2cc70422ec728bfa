using System.Globalization;
using System.Runtime.CompilerServices;
using Moonforge.Engine.Assets;

namespace Moonforge.Tests.Harness;

/// <summary>Keeps the tests away from what belongs to the player of this machine.</summary>
internal static class TestProcess
{
    [ModuleInitializer]
    internal static void Begin()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        UserFolder.Root = Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), "moonforge-tests")).FullName;
    }
}
