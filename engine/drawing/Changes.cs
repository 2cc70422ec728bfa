using System.Runtime.InteropServices;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Finds out where a picture will differ from the last one on the same surface. Each square of it sums up what lies in it, how
/// and in which order; where the sum isn't what it was, something has changed.
/// </summary>
internal sealed class Changes(int width, int height)
{
    /// <summary>The side of a square in pixels.</summary>
    private const int Side = 32;

    private readonly int _columns = (width + Side - 1) / Side;
    private readonly int _rows = (height + Side - 1) / Side;
    private readonly List<SKRectI> _wholes = [];
    private ulong[] _sums = [];
    private ulong[] _last = [];

    /// <summary>What is to be painted. Areas may overlap.</summary>
    public List<SKRectI> Areas { get; } = [];

    /// <summary>Compares a picture with the last one.</summary>
    /// <param name="clip">The pixels that it takes of the surface.</param>
    public void Find(ReadOnlySpan<DrawCall> calls, SKRectI clip)
    {
        (_last, _sums) = (_sums, _last);
        if (_sums.Length == 0)
            _sums = new ulong[_columns * _rows];
        Array.Clear(_sums);
        Areas.Clear();
        _wholes.Clear();
        foreach (ref readonly var call in calls)
        {
            Add(call.Bounds, call.Look);
            if (call.IsWhole)
                _wholes.Add(call.Bounds);
        }
        if (_last.Length == 0)
            AddAll();
        else
            Compare(clip);
        GrowAreas();
    }

    /// <summary>All of the picture is another one.</summary>
    public void AddAll()
    {
        Areas.Clear();
        Areas.Add(new SKRectI(0, 0, width, height));
    }

    private void Add(SKRectI bounds, ulong look)
    {
        int left = bounds.Left / Side, right = (bounds.Right - 1) / Side + 1;
        for (var y = bounds.Top / Side; y * Side < bounds.Bottom; y++)
        {
            foreach (ref var sum in _sums.AsSpan(y * _columns + left, right - left))
                sum = (sum ^ look) * 0x9E3779B97F4A7C15;
        }
    }

    private void Compare(SKRectI clip)
    {
        for (var y = 0; y < _rows; y++)
        {
            for (int x = 0, first = 0; x <= _columns; x++)
            {
                if (x < _columns && _sums[y * _columns + x] != _last[y * _columns + x])
                    continue;
                if (x > first)
                    Add(new SKRectI(first * Side, y * Side, x * Side, (y + 1) * Side).And(clip));
                first = x + 1;
            }
        }
    }

    /// <summary>Adds some neighbours, to the area above them if it is as wide.</summary>
    private void Add(SKRectI squares)
    {
        foreach (ref var area in CollectionsMarshal.AsSpan(Areas))
        {
            if (area.Left != squares.Left || area.Right != squares.Right || area.Bottom != squares.Top)
                continue;
            area.Bottom = squares.Bottom;
            return;
        }
        Areas.Add(squares);
    }

    /// <summary>Until none of them cuts through what must be painted as a whole.</summary>
    private void GrowAreas()
    {
        for (var i = 0; i < Areas.Count; i++)
        {
            for (var j = 0; j < _wholes.Count; j++)
            {
                if (!Areas[i].And(_wholes[j]).HasPixels() || Areas[i].Contains(_wholes[j]))
                    continue;
                Areas[i] = SKRectI.Union(Areas[i], _wholes[j]);
                j = -1;
            }
        }
    }
}
