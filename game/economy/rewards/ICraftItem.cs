using Moonforge.Engine.Assets;
using Moonforge.Views;

namespace Moonforge.Economy;

/// <summary>Something that goes into a recipe or comes out of it.</summary>
public interface ICraftItem : ICellData
{
    Sprite? GetIcon();

    string LocalizeAmount(int multiplier);
}
