using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Prestige;

public sealed class WorldMapTests : StartedGameTest
{
    public WorldMapTests() => StartGame();

    private static WorldMapScreen Map => (WorldMapScreen)ViewManager.instance.activeScreen!;

    private void Open(int level)
    {
        User!.prestigeModel!.prestigeLevel = level;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        ViewManager.instance.LoadScreen<WorldMapScreen>(screen => ((WorldMapScreen)screen).Refresh());
        WaitUntil(() => ViewManager.instance.activeScreen != null);
    }

    [Fact]
    public void The_keeper_walks_from_the_last_crater_seen_to_the_present_one()
    {
        var arrivals = 0;
        void Count(WorldMapScreen screen) => arrivals++;
        WorldMapScreen.onAnimationCompleteEvent += Count;
        Open(level: 6);
        var start = Map.playerMarker!.AnchoredPosition;
        Assert.Equal("SilverTerraces", Map.activeMapCell!.GetId());
        Assert.Equal(1, Map.activeMapCell.achievedLevel);
        Assert.Equal(1, Map.GetFurthestPrestigeLevel());

        WaitUntil(() => arrivals == 1);
        Frames(2);
        Assert.InRange(Map.playerMarker.AnchoredPosition.Y - start.Y, 800, 1000);
        Assert.Equal(6, Map.GetFurthestPrestigeLevel());
        // The view goes along.
        Assert.InRange(Map.scrollView!.VerticalPosition, 0.1f, 0.9f);

        var end = Map.playerMarker.AnchoredPosition;
        Map.Refresh();
        Frames(10);
        Assert.Equal(end, Map.playerMarker.AnchoredPosition);
        WorldMapScreen.onAnimationCompleteEvent -= Count;
    }

    [Fact]
    public void A_district_pays_once_however_its_dialog_ends()
    {
        Open(level: 5);
        var district = Map.GetMapCellForPrestigeLevel(1)!;
        Assert.True(district.CanClaimReward());
        Assert.False(Map.activeMapCell!.CanClaimReward());
        var before = User!.resources.GetValueOrDefault("Premium");

        district.TryClaimReward();
        ViewManager.instance.CloseAllDialogs();
        district.TryClaimReward();

        Assert.Equal(before + 100, User.resources["Premium"]);
        Assert.True(UserManager.instance.GetFlag("LanternRoad_Claimed"));
        Assert.False(district.mapNode!.rewardsButton!.Object.ActiveSelf);
    }
}
