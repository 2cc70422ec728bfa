using Moonforge.Session;

namespace Moonforge.Production;

/// <summary>How many levels the buttons sell at once.</summary>
public sealed partial class InvestmentManager
{
    /// <summary>As many as the player can pay.</summary>
    public const int BUY_MAX = -1;

    private const string BUY_AMOUNT_INDEX = "InvestmentBuyAmountIndex";

    private static readonly int[] m_buyAmounts = [1, BUY_MAX];

    public static event Action<int>? buyAmountChangedEvent;

    public int buyIndex { get; private set; }

    public int buyAmount { get; private set; } = m_buyAmounts[0];

    public int GetBuyAmountIndexCounter() => UserManager.instance.GetCounter(BUY_AMOUNT_INDEX);

    public void SetBuyAmountIndexCounter(int value) => UserManager.instance.SetCounter(BUY_AMOUNT_INDEX, value);

    public void SetBuyAmountIndex(int value, bool triggerEvent)
    {
        buyIndex = Math.Clamp(value, 0, m_buyAmounts.Length - 1);
        buyAmount = m_buyAmounts[buyIndex];
        SetBuyAmountIndexCounter(buyIndex);
        if (triggerEvent)
            buyAmountChangedEvent.Raise(buyAmount);
    }

    public void IncrementBuyAmountIndex() => SetBuyAmountIndex((buyIndex + 1) % m_buyAmounts.Length, triggerEvent: true);
}
