using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Economy;

/// <summary>
/// A price: it can be tested, paid, counted, scaled and shown. A count below 2 means one unit; scaling writes into the
/// cost, so callers clone what a configuration holds.
/// </summary>
[RecordFamily]
public interface ICost
{
    void ScaleAmount(float scale);

    void ScaleAmount(int scale);

    bool Check(int deductionCount = 1);

    bool TryDeduct(int deductionCount = 1, bool skipCheck = false);

    /// <summary>How many times the player can pay it.</summary>
    int GetPurchasableCount();

    Sprite? GetIcon();

    string LocalizeName();

    string LocalizeAmount(int deductionCount = 1);

    string Localize(int deductionCount = 1);

    string LocalizeIcon();

    ICost? Clone();
}
