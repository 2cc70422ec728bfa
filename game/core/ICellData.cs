namespace Moonforge.Core;

/// <summary>A record that a list can show. Records without an identifier are listed, but can't be found by it.</summary>
public interface ICellData
{
    string? GetId();
}
