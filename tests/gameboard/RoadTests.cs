using Moonforge.Board;
using Moonforge.Production;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Board;

/// <summary>The way of the goods on the running board: from a workshop over lodge and gate into the purse.</summary>
public sealed class RoadTests : StartedGameTest
{
    [Fact]
    public void Try()
    {
        StartGame();
        var board = ViewManager.instance.GetGameboardPanel()!.gameboardInstance!;
        var inv = InvestmentManager.instance;
        User!.resources["Points"] = 1000;
        Assert.True(inv.PurchaseInvestment("LanternStall", 1));
        Assert.True(inv.PurchaseInvestment("MoonGate", 1));
        Assert.True(inv.PurchaseInvestment("PorterLodge", 1));
        var o = new System.Text.StringBuilder();
        var before = User.resources["Points"];
        for (var i = 0; i < 3000; i++)
        {
            Frames();
            foreach (var n in new[] { "LanternStall", "PorterLodge", "MoonGate" })
                board.GetInvestmentLocatorByName(n)!.TryTriggerDrones();
            if (i % 60 == 0)
                o.AppendLine($"{i / 60} {inv.GetInvestmentGeneratorState("LanternStall")} {inv.GetInvestmentStorage("LanternStall")} {inv.GetInvestmentCollectorState("PorterLodge")} {inv.GetInvestmentStorage("PorterLodge")} {inv.GetInvestmentSellerState("MoonGate")} {User.resources["Points"]}");
        }
        Assert.Fail(o + string.Join("\n", Complaints.TakeLast(5)));
    }
}
