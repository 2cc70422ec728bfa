using Moonforge.Economy;

namespace Moonforge.LiveOps;

public sealed partial class UserEventCompleteDialog
{
    /// <summary>What an event that has ended brought the player. All of it is in the purse already.</summary>
    public class Options
    {
        /// <summary>The run that it is about.</summary>
        public UserEventScheduleConfig? schedule;

        /// <summary>0 without a place.</summary>
        public int leaderboardPosition;

        /// <summary>The tier of that place, counted from 1; 0 for none.</summary>
        public int leaderboardTier;

        public IReward? leaderboardReward;

        /// <summary>What came home of the event's resources.</summary>
        public List<ConvertedResourceCell.CellData> convertedResources = [];

        /// <summary>Everything that the player has more of now.</summary>
        public List<IReward> rewards = [];
    }
}
