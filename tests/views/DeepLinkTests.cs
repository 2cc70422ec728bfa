using Moonforge.Prestige;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Views;

public sealed class DeepLinkTests : StartedGameTest
{
    [Fact]
    public void A_link_leads_to_its_screen_once_and_never_to_one_that_is_missing()
    {
        StartGame();
        List<string> loaded = [];
        ViewManager.VoidBaseScreenDelegate note = screen => loaded.Add(screen.GetType().Name);
        ViewManager.screenLoadedEvent += note;
        string[] names = ["WorldMapScreen", "WorldMapScreen", "ShopScreen", "WorkerScreen"];
        foreach (var name in names)
        {
            DeepLinkHelper.LoadScreenByName(name);
            Frames(10);
        }
        ViewManager.screenLoadedEvent -= note;
        Assert.Equal([nameof(WorldMapScreen), nameof(WorkerScreen)], loaded);
        Assert.IsType<WorkerScreen>(ViewManager.instance.activeScreen);
        // Nor does the screen offer the way to it.
        Assert.Null(Player.FindOrNull("ShopLinkPanel"));
    }
}
