using System.Diagnostics;
using System.Globalization;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.Services;
using Moonforge.Session;

namespace Moonforge.Tests.Session;

/// <summary>Somebody pulls the plug while the game saves, again and again.</summary>
public sealed class KillTests : IDisposable
{
    public const string FolderVariable = "MOONFORGE_VICTIM";
    private const int Kills = 4;
    private const int SavesUntilKill = 50;

    private readonly string _folder = Directory.CreateTempSubdirectory("moonforge").FullName;

    /// <summary>The last save that was confirmed is there at the next start, or the one that was under way.</summary>
    [Fact]
    public void A_killed_game_keeps_every_confirmed_save()
    {
        var confirmed = 0;
        for (var kill = 0; kill < Kills; kill++)
        {
            using var game = Start();
            var loaded = Read(game);
            if (kill > 0)
                Assert.InRange(loaded, confirmed, confirmed + 1);
            for (var save = 0; save < SavesUntilKill; save++)
                confirmed = Read(game);
            Thread.Sleep(TimeSpan.FromMicroseconds(Random.Shared.Next(5000)));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                confirmed = int.Parse(line, CultureInfo.InvariantCulture);
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>What the killed process does: it starts the game, tells what it has loaded, then saves a higher number each time.</summary>
    internal static void PlayAndSave(string folder)
    {
        // Nobody else would end it if the tests were stopped in the middle.
        Task.Run(() =>
        {
            Console.In.Read();
            Environment.Exit(0);
        });
        UserFolder.Root = folder;
        using var services = new LocalServices();
        GameScene.Build();
        services.EnterScene();
        while (!GameManager.IsReady())
            FrameLoop.RunFrame();
        var resources = UserManager.instance.GetUser()!.resources;
        Tell();
        while (true)
        {
            var isSaved = false;
            resources["Points"]++;
            SessionManager.instance.SaveUserImmediately(() => isSaved = true);
            while (!isSaved)
                FrameLoop.RunFrame();
            Tell();
        }

        void Tell() => Console.WriteLine(resources["Points"].ToString(CultureInfo.InvariantCulture));
    }

    private Process Start() => Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        Environment = { ["DOTNET_STARTUP_HOOKS"] = typeof(KillTests).Assembly.Location, [FolderVariable] = _folder },
    })!;

    private static int Read(Process game) =>
        int.Parse(game.StandardOutput.ReadLine() ?? throw new IOException("The game ended by itself."), CultureInfo.InvariantCulture);
}
