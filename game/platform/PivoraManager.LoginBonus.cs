using Halvix;
using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Tutorials;

namespace Moonforge.Platform;

/// <summary>What players get for signing in: an item for each account, and a letter the first time.</summary>
public sealed partial class PivoraManager
{
    /// <summary>The letter was sent, or never will be.</summary>
    public const string QIRO_SIGN_REWARD_APPLIED_KEY = "pivoraSigninRewardApplied";

    private bool isSignedIn => initialized && !isGuest && userId > 0;

    /// <summary>
    /// To be called at each start, as soon as there are items. The letter is for guests who sign in while they play: who is
    /// signed in by now gets none any more.
    /// </summary>
    public void GreetSignedInPlayer()
    {
        if (!isSignedIn)
            return;
        MarkSignInRewardHandled();
        TryGrantLoginBonusItem();
    }

    public string? GetLoginBonusItemName()
    {
        if (initialized)
            return config?.loginBonusItemName;
        Log.Warning($"{nameof(PivoraManager)} is not initialized yet.", this);
        return null;
    }

    public bool HasLoginBonusItem() =>
        GetLoginBonusItemName() is { Length: > 0 } itemName && ItemManager.instance.GetItemCount(itemName, includeSubscriptions: true) > 0;

    /// <summary>Gives the item to who is signed in and doesn't have it.</summary>
    public bool TryGrantLoginBonusItem()
    {
        if (!isSignedIn || !ItemManager.instance.initialized || HasLoginBonusItem() || GetLoginBonusItemName() is not { Length: > 0 } itemName)
            return false;
        ItemManager.instance.AddItem(itemName, 1);
        if (GameManager.IsReady())
            SessionManager.instance.SaveUserImmediately();
        return true;
    }

    /// <summary>After some days, guests are reminded of what they don't have.</summary>
    public bool ShouldShowLoginBonusRedDot() => GameManager.IsReady() && !HasLoginBonusItem()
        && config?.loginBonusRedDotPostCreatedAtPeriod is > 0 and var period
        && TimeHelper.GetTimeElapsedSinceEvent(TimeManager.instance.GetGlobalCreatedAtTime()) >= period;

    private void ApplyLoginBonusInboxRewards()
    {
        if (!isSignedIn || UserManager.instance.GetFlag(QIRO_SIGN_REWARD_APPLIED_KEY, GameMode.Default))
            return;
        foreach (var reward in config?.loginBonusInboxRewards ?? [])
            reward.Apply(1, displayMessage: true, dooberOriginTransform: null, modifierIndex: 0);
        MarkSignInRewardHandled();
    }

    private static void MarkSignInRewardHandled()
    {
        UserManager.instance.SetFlag(QIRO_SIGN_REWARD_APPLIED_KEY, true, GameMode.Default);
        if (TutorialManager.instance.tutorialConfigsByName.TryGetValue(TutorialName.QiroSignTutorial, out var tutorial))
            TutorialManager.instance.SetTutorialFlag(tutorial, true);
    }
}
