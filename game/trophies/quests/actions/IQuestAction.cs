using Moonforge.Core;

namespace Moonforge.Trophies;

/// <summary>What has to be done to the subject of a quest.</summary>
[RecordFamily]
public interface IQuestAction
{
    string GetActionName();

    /// <summary>The statistic that counts it; none without a subject.</summary>
    string? GetStatisticName(string? subject);

    /// <summary>See <see cref="Rules.StatisticType"/>.</summary>
    string GetStatisticType();

    string GetLocalizationKey();
}
