namespace Moonforge.LiveOps;

/// <summary>What a message is about, and how it is treated.</summary>
public static class InboxTag
{
    public const string ADMIN_GRANT = "AdminGrant";

    /// <summary>A gift from the makers that is meant for the event.</summary>
    public const string GRANT_TO_EVENT = "GrantToEvent";

    /// <summary>Opened one by one.</summary>
    public const string GACHA_BOX = "GachaBox";

    public const string CHALLENGE_REWARD = "ChallengeReward";
    public const string EVENT_REWARD = "EventReward";
    public const string RESOURCE = "Resource";
    public const string ITEM = "Item";
    public const string BANK_ACCOUNT_DEPOSIT = "BankAccountDeposit";
    public const string OFFERWALL_CREDIT_REWARD = "OfferWallCreditReward";
}
