using Moonforge.Prestige;
using Moonforge.Shop;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Views;

public sealed class DeepLinkTests : StartedGameTest
{
    [Fact]
    public void A_link_leads_to_its_screen_once()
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
        Assert.Equal([nameof(WorldMapScreen), nameof(ShopScreen), nameof(WorkerScreen)], loaded);
        Assert.IsType<WorkerScreen>(ViewManager.instance.activeScreen);
        Assert.NotNull(Player.FindOrNull("ShopLinkPanel"));
    }
}
