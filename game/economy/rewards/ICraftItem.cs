using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Economy;

/// <summary>Something that goes into a recipe or comes out of it.</summary>
public interface ICraftItem : ICellData
{
    Sprite? GetIcon();

    string LocalizeAmount(int multiplier);
}
