/*
 * Checks the debug dialogs in a started game. Without development mode they don't stay open. With
 * it, their actions change the game at once or leave work for a restart, which begins when the
 * dialog is closed. After each restart the dialog has to be opened anew.
 */
using Moonforge.Core;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Hud;

/// <summary>What developers have to try the game with.</summary>
public sealed class ToolsTests : StartedGameTest
{
    public ToolsTests() => StartGame();

    [Fact]
    public void They_answer_in_development_alone()
    {
        ViewManager.instance.StackDialog<DebugDialog>()!.Populate();
        ViewManager.instance.StackDialog<TimeTravelDialog>()!.Populate();
        ViewManager.instance.StackDialog<PlayerPrefsDialog>();
        Frames(1);
        // Development mode hasn't been switched on here, so after one frame none of the three is
        // left on the stack.
        Assert.Null(Dialog);
    }

    [Fact]
    public void What_needs_a_new_start_happens_when_they_are_put_away()
    {
        // Has to be set before the dialog is stacked, or it would go away again.
        EnvironmentManager.instance.config!["DevelopmentMode"] = true;
        User!.resources["Points"] = 1_000;
        InvestmentManager.instance.PurchaseInvestment("LanternStall", 1);
        var tools = ViewManager.instance.StackDialog<DebugDialog>()!;
        tools.Populate();
        tools.OnUnlockAllWorkers();
        tools.OnMakePrestigeReadyClicked();
        Assert.True(PrestigeManager.instance.CanPrestige());
        ViewManager.instance.CloseAllDialogs();
        WaitForRestart();
        // Looked at only after the restart, while the prestige above was ready straight away.
        Assert.True(InvestmentManager.instance.IsAutomationUnlocked("LanternStall"));

        tools = ViewManager.instance.StackDialog<DebugDialog>()!;
        tools.Populate();
        tools.OnIncrementPrestigeLevel();
        tools.OnIncrementPrestigeLevel();
        tools.Close(skipTween: true);
        // After a change of prestige level, closing the tools first brings up the rewards. The
        // restart waits until that dialog is closed too.
        WaitUntil(() => Dialog is RewardsConfirmDialog);
        ViewManager.instance.CloseAllDialogs();
        WaitForRestart();
        Assert.Equal(3, PrestigeManager.instance.GetTotalPrestigeLevel());
        Assert.Empty(Errors);
    }
}
