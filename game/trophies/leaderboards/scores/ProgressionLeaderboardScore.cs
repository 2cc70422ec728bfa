namespace Moonforge.Trophies;

/// <summary>A number of tokens. Of those who have as many, whoever had them first is ahead.</summary>
public abstract class ProgressionLeaderboardScore : BaseLeaderboardScore
{
    public const double PRIMARY_SCORE_BUFF = 10000000;

    public virtual bool IsInitialized() => true;

    public override void Encrypt()
    {
        if (decryptedValues.Count > 0 && IsInitialized())
            encryptedValue = decryptedValues[0] * PRIMARY_SCORE_BUFF + Math.Clamp(CalculateSecondaryScore(), 0, PRIMARY_SCORE_BUFF - 1);
    }

    public override void Decrypt()
    {
        if (encryptedValue > 0)
        {
            decryptedValues =
                [encryptedValue / PRIMARY_SCORE_BUFF, ConvertSecondaryScoreToCompletionTime(encryptedValue % PRIMARY_SCORE_BUFF)];
        }
    }

    /// <summary>The larger, the sooner it is.</summary>
    public abstract double CalculateSecondaryScore();

    /// <summary>The seconds that it took.</summary>
    public abstract double ConvertSecondaryScoreToCompletionTime(double secondaryScore);
}
