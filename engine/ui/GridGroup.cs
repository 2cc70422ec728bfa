/*
 * Places members by index, row by row; with Columns at 0 the row count follows from the object's
 * width, so widths must be set before heights are measured.
 */
using System.Numerics;

namespace Moonforge.Engine.UI;

/// <summary>Puts its children in rows of equal cells, from the upper left.</summary>
public sealed class GridGroup : LayoutGroup
{
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>The number of columns; 0 means as many as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    protected override float Wanted(int axis)
    {
        var count = axis == 0 ? Columns : RowCount;
        return count <= 0 ? 0 : Span(axis, count);
    }

    protected override void Arrange(int axis, float room)
    {
        var columns = ColumnCount;
        var used = axis == 0 ? Math.Min(columns, Members.Count) : RowCount;
        var start = (room - Span(axis, used)) * ShareBefore(axis);
        var index = 0;
        // Members refills one shared list at each read, so reading it or RowCount inside this loop
        // would break the enumeration.
        foreach (var child in Members)
        {
            var cell = axis == 0 ? index % columns : index / columns;
            Place(child, axis, start + cell * (CellSize[axis] + Spacing[axis]), CellSize[axis]);
            index++;
        }
    }

    private int ColumnCount
    {
        get
        {
            if (Columns > 0)
                return Columns;
            // The last cell needs no gap after it, so one is added to the room: 320 units with
            // cells of 100 and gaps of 10 give 330 / 110 = 3.
            var room = Object.Width - Padding.Horizontal + Spacing.X;
            return Math.Max(1, (int)(room / MathF.Max(CellSize.X + Spacing.X, 1)));
        }
    }

    private int RowCount => (Members.Count + ColumnCount - 1) / ColumnCount;

    private float Span(int axis, int count) => count * (CellSize[axis] + Spacing[axis]) - Spacing[axis];
}
