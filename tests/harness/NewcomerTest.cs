using System.Numerics;
using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Production;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Harness;

/// <summary>Base of tests in which somebody new plays with taps alone: looks at the screen twice a second, and taps whatever invites to it.</summary>
public abstract class NewcomerTest : StartedGameTest
{
    protected const double LOOK = 0.5;

    private static readonly string[] s_invitations = ["DoneButton", "AutomateButton", "LevelUpButton", "AcceptButton", "ContinueButton", "TapArea", "NextButton", "CancelButton"];

    private static readonly string[] s_places =
    [
        "GeneratorLocator5", "GeneratorLocator4", "GeneratorLocator3", "GeneratorLocator2", "GeneratorLocator1", "CollectorLocator", "SellerLocator",
    ];

    private int m_dialogLooks;
    private int m_vainTaps;

    protected int Looks { get; private set; }

    protected override bool IsGuided => true;

    protected static int GetLevel() => GameManager.IsReady() ? User!.prestigeModel.prestigeLevel : 0;

    protected static bool IsEverythingAutomated() => s_places.All(IsAutomated);

    protected void PlayUntil(Func<bool> isDone, double minutes)
    {
        for (var end = Looks + minutes * 60 / LOOK; !isDone(); Looks++)
        {
            Assert.True(Looks < end, $"The player knows no way on. Last seen: {Dialog}");
            Frames(5, LOOK / 5);
            if (GameManager.IsReady() && !ViewManager.instance.isUIBlocked)
                Look();
        }
    }

    /// <summary>Taps where the guide points, if it does.</summary>
    protected bool TryFollowHand()
    {
        var pointer = FindHand();
        if (pointer != null)
            Follow(pointer);
        return pointer != null;
    }

    protected static TutorialUIPointer? FindHand()
    {
        var steps = TutorialManager.instance.GetActiveFTUE()?.activeSteps ?? [];
        return steps.SelectMany(step => new[] { step.navPointer, step.scrollNavPointer })
            .FirstOrDefault(pointer => pointer.Exists() && pointer.image is { ActiveInTree: true });
    }

    /// <summary>Where a hand wants a tap, and whether something takes it there.</summary>
    protected static (Vector2 Place, bool IsAnswered) LookBelow(TutorialUIPointer pointer)
    {
        // At the edge of the window the hand itself takes taps.
        var target = pointer.tapArea is { ActiveInTree: true } hand ? hand.ToWorld(hand.LocalRect.Center) : pointer.Object.Position;
        var place = pointer.GetComponent<Canvas>()!.WorldToScreen(target);
        return (place, HitTest.At(place)?.GetComponentInParents<Control>() is { IsUsable: true });
    }

    protected virtual void Look()
    {
        if (Dialog != null)
        {
            // Some buttons come a little later.
            if (!Array.Exists(s_invitations, TryTap) && ++m_dialogLooks % 4 == 0)
                TryTap("CloseButton");
            return;
        }
        m_dialogLooks = 0;
        if (TryTap("CollectButton") || TryTap("QuestCompleteTag"))
            return;
        // Up to the gate, and down to the last workshop.
        Try(() => Player.Wheel("ScrollRect", Looks % 20 < 10 ? 3 : -3));
        foreach (var place in s_places)
        {
            if (Player.FindOrNull(place + "/ReadyMark") != null && TryTap(place + "/FeatureButton"))
                return;
            TryTap(place + "/PurchaseButton");
            if (Dialog != null)
                return;
            if (!IsAutomated(place))
                TryTap(place + "/ProductionFillerContainer");
        }
    }

    /// <summary>A place without a building counts, too.</summary>
    private static bool IsAutomated(string place) => Player.FindOrNull(place) is not { } locator
        || locator.GetComponent<BaseInvestmentLocator>()!.investmentConfig is not { type: not InvestmentType.Decorative } building
        || InvestmentManager.instance.IsAutomationUnlocked(building.name);

    /// <summary>What the hand points at does something, if perhaps a moment later.</summary>
    private void Follow(TutorialUIPointer pointer)
    {
        var (place, isAnswered) = LookBelow(pointer);
        m_vainTaps = isAnswered ? 0 : m_vainTaps + 1;
        Assert.True(m_vainTaps < 4, $"The hand points at {pointer.Object.Parent?.Parent}, which can't be tapped.");
        InputQueue.PointerDown(place);
        InputQueue.PointerUp(place);
        Frames(1);
    }

    /// <summary>What is locked, covered or out of view can't be tapped.</summary>
    protected static bool TryTap(string path) =>
        Player.FindOrNull(path) is { } target && target.GetComponent<Control>() is not { Interactable: false } && Try(() => Player.Tap(path));

    /// <summary>Somebody may just fly past.</summary>
    private static bool Try(Action use)
    {
        try
        {
            use();
            return true;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }
}
