using System.Globalization;

namespace Moonforge.Engine.Window;

/// <summary>Where a window stands and how large it is, in the desktop's own units from the upper left.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    private const double UsedHeight = 0.9;
    private const int LargestHeight = 1920;

    /// <summary>A portrait in the middle of the area that the desktop leaves free.</summary>
    public static WindowPlace FirstIn(WindowPlace free)
    {
        var height = (int)Math.Min(Math.Min(free.Height, free.Width * 16 / 9) * UsedHeight, LargestHeight);
        var width = height * 9 / 16;
        return new WindowPlace(free.X + (free.Width - width) / 2, free.Y + (free.Height - height) / 2, width, height);
    }

    /// <summary>Whether the window would be in sight, and could be taken by its upper edge.</summary>
    public bool IsUsableIn(WindowPlace free)
    {
        var middle = X + Width / 2;
        return middle >= free.X && middle < free.X + free.Width
            && Y >= free.Y && Y < free.Y + free.Height
            && Width <= free.Width && Height <= free.Height;
    }

    public static WindowPlace? Read(string file)
    {
        if (!File.Exists(file))
            return null;
        var numbers = Array.ConvertAll(File.ReadAllText(file).Split(' '), part => int.TryParse(part, CultureInfo.InvariantCulture, out var number) ? number : 0);
        return numbers is [var x, var y, > 0 and var width, > 0 and var height] ? new WindowPlace(x, y, width, height) : null;
    }

    public void Write(string file) => File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height}"));
}
