namespace Moonforge.Economy;

/// <summary>A reward with a cap, in a unit of its own: items held, cards, seconds.</summary>
public interface ILimitedReward
{
    /// <summary>The cap; the largest number where there is none.</summary>
    int GetLimit();

    /// <summary>How much of it the player has now.</summary>
    int GetCurrentCount();

    /// <summary>Whether granting it that many times stays within the cap.</summary>
    bool IsWithinLimit(int applicationCount);
}
