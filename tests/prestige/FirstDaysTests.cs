using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Engine.UI;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Prestige;

/// <summary>Somebody new plays with taps alone: looks at the screen twice a second, and taps whatever invites to it.</summary>
public sealed class FirstDaysTests : StartedGameTest
{
    private const double LOOK = 0.5;

    private static readonly string[] s_invitations = ["DoneButton", "AutomateButton", "AcceptButton", "ContinueButton", "TapArea"];

    private static readonly string[] s_places = ["GeneratorLocator3", "GeneratorLocator2", "GeneratorLocator1", "CollectorLocator", "SellerLocator"];

    private int m_looks;
    private int m_dialogLooks;

    [Fact]
    public void From_the_first_lantern_into_the_second_crater_and_back_after_a_night()
    {
        StartGame();
        PlayUntil(() => GetLevel() == 2, minutes: 60);
        Assert.InRange(m_looks * LOOK / 60, 20, 45);
        PlayUntil(() => Dialog == null && s_places.All(IsAutomated), minutes: 20);

        var points = User!.resources["Points"];
        RestartProgram(() => Time.Advance(8 * 3600));
        Frames(60);
        var greeting = Assert.IsType<WelcomeBackDialog>(Dialog).options!;
        Assert.InRange(greeting.offlineTime, 8 * 3600, 8 * 3600 + 60);
        var earned = greeting.resourcesEarned["Points"];
        Assert.InRange(earned, 1, double.MaxValue);
        Assert.InRange(User!.resources["Points"], points + earned, double.MaxValue);
        Player.Tap("ContinueButton");
        Frames(30);
        Assert.Null(Dialog);
        Assert.Empty(Errors);
    }

    private static int GetLevel() => GameManager.IsReady() ? User!.prestigeModel.prestigeLevel : 0;

    private static bool IsAutomated(string place) => Player.FindOrNull(place) is { } locator
        && InvestmentManager.instance.IsAutomationUnlocked(locator.GetComponent<BaseInvestmentLocator>()!.investmentConfig?.name);

    private void PlayUntil(Func<bool> isDone, double minutes)
    {
        for (var end = m_looks + minutes * 60 / LOOK; !isDone(); m_looks++)
        {
            Assert.True(m_looks < end, $"The player knows no way on. Last seen: {Dialog}");
            Frames(10, LOOK / 10);
            if (GameManager.IsReady() && !ViewManager.instance.isUIBlocked)
                Look();
        }
    }

    private void Look()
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
        Player.Wheel("ScrollRect", m_looks % 20 < 10 ? 1 : -1);
        foreach (var place in s_places)
        {
            if (Player.FindOrNull(place + "/ReadyMark") != null && TryTap(place + "/FeatureButton"))
                return;
            TryTap(place + "/PurchaseButton");
            if (Dialog != null)
                return;
            TryTap(place + "/ProductionFillerContainer");
        }
    }

    /// <summary>What is locked, covered or out of view can't be tapped.</summary>
    private static bool TryTap(string path)
    {
        if (Player.FindOrNull(path) is not { } target || target.GetComponent<Control>() is { Interactable: false })
            return false;
        try
        {
            Player.Tap(path);
            return true;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }
}
