namespace Moonforge.Trophies;

/// <summary>
/// Packs what a player has reached into the one number that leaderboards rank by, and unpacks it. Here it is one number
/// already. Settings name the class.
/// </summary>
public class BaseLeaderboardScore
{
    /// <summary>The score, and behind it whatever else is packed with it.</summary>
    public List<double> decryptedValues { get; protected set; } = [];

    public double encryptedValue { get; set; }

    /// <summary>Packs the first of <see cref="decryptedValues"/>.</summary>
    public virtual void Encrypt()
    {
        if (decryptedValues.Count > 0)
            encryptedValue = decryptedValues[0];
    }

    /// <summary>Unpacks <see cref="encryptedValue"/>.</summary>
    public virtual void Decrypt()
    {
        if (encryptedValue > 0)
            decryptedValues = [encryptedValue];
    }

    public double GetDecryptedValue(int index) => decryptedValues.ElementAtOrDefault(index);
}
