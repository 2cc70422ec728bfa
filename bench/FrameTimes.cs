using System.Diagnostics;
using System.Runtime.InteropServices;
using Moonforge.Engine;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Time;

namespace Moonforge.Bench;

/// <summary>Runs the full board in a window's size and measures each frame.</summary>
internal sealed class FrameTimes
{
    private const int Frames = 3000;

    private readonly List<double> _whole = [];
    private readonly List<double> _drawing = [];
    private readonly List<double> _rest = [];
    private readonly List<double> _garbage = [];
    private readonly nint _window;
    private readonly byte[] _screen;
    private readonly WindowSurface _surface;
    private double _drawn;

    private FrameTimes(int width, int height)
    {
        _screen = new byte[width * height * 4];
        _window = Marshal.AllocHGlobal(_screen.Length);
        _surface = new WindowSurface(_window, width, height, width * 4);
    }

    /// <summary>One line of the table: medians, and behind them what one frame in a hundred exceeds.</summary>
    public static string Measure(int width, int height)
    {
        var time = new ManualTimeSource();
        Clock.Source = time;
        FrameLoop.Reset();
        Display.SetPixelSize(width, height);
        var run = new FrameTimes(width, height);
        FrameLoop.Draw = run.Draw;
        var board = new FullBoard();
        for (var frame = 0; frame < Frames; frame++)
        {
            time.Advance(1.0 / 60);
            board.Move(frame);
            run.RunFrame();
        }
        var garbage = run._garbage.Skip(Frames / 2).Average();
        return FormattableString.Invariant(
            $"| {width} × {height} | {Show(run._whole)} | {Show(run._drawing)} | {Show(run._rest)} | {garbage:0} bytes |");
    }

    private void RunFrame()
    {
        _drawn = 0;
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        FrameLoop.RunFrame();
        var whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        _garbage.Add(GC.GetAllocatedBytesForCurrentThread() - garbage);
        _whole.Add(whole);
        _drawing.Add(_drawn);
        _rest.Add(whole - _drawn);
    }

    private void Draw()
    {
        var start = Stopwatch.GetTimestamp();
        Renderer.Draw(_surface);
        // To show it, the window system copies it once more.
        Marshal.Copy(_window, _screen, 0, _screen.Length);
        _drawn = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Of the second half, when everything has warmed up.</summary>
    private static string Show(List<double> times)
    {
        var sorted = times.Skip(Frames / 2).Order().ToList();
        return FormattableString.Invariant($"{sorted[sorted.Count / 2]:0.00} / {sorted[sorted.Count * 99 / 100]:0.00}");
    }
}
