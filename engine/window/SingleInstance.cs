using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Window;

/// <summary>
/// Sees to it that only one program works on the player's folder: two would overwrite each other's saved games. The
/// system itself frees the lock when the program ends, however that happens.
/// </summary>
public sealed class SingleInstance : IDisposable
{
    private const int LongestCall = 2000;

    private readonly FileStream _lock;
    private readonly CancellationTokenSource _end = new();

    private SingleInstance(FileStream heldLock) => _lock = heldLock;

    /// <summary>Another start of the program wants to see the one that runs. Raised on a thread of its own.</summary>
    public event Action? Called;

    /// <summary>One short name for each folder: on a Mac, little room is left behind that of the temporary folder.</summary>
    private static string PipeName => "game" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(UserFolder.Root)))[..16];

    /// <summary>Takes the player's folder, or gives null when another program has it.</summary>
    public static SingleInstance? TryStart()
    {
        try
        {
            var heldLock = new FileStream(UserFolder.PathOf("running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            var instance = new SingleInstance(heldLock);
            _ = instance.Listen();
            return instance;
        }
        catch (IOException failure) when (IsInUse(failure))
        {
            return null;
        }
    }

    /// <summary>Asks the program that runs to show itself, and tells whether it heard.</summary>
    public static bool CallOther()
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", PipeName, PipeDirection.In, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            pipe.Connect(LongestCall);
            // It hangs up once it has heard; others who call at that moment get an error. One that has stopped working does neither.
            return Task.WaitAny([pipe.ReadAsync(new byte[1]).AsTask()], LongestCall) == 0;
        }
        catch (Exception failure) when (failure is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        _end.Cancel();
        _lock.Dispose();
    }

    /// <summary>Whether a file is open elsewhere, by the numbers of Linux, Windows and macOS.</summary>
    private static bool IsInUse(IOException failure) => (failure.HResult & 0xFFFF) is 11 or 32 or 35;

    private async Task Listen()
    {
        while (!_end.IsCancellationRequested)
        {
            using var pipe = new NamedPipeServerStream(PipeName, PipeDirection.Out, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            await pipe.WaitForConnectionAsync(_end.Token);
            Called?.Invoke();
        }
    }
}
