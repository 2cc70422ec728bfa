using Moonforge.LiveOps;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.LiveOps;

public sealed class RemoteExperimentTests : StartedGameTest
{
    private const string BANNER = "MarketBanner";

    [Fact]
    public void Variants_can_be_decided_from_afar()
    {
        Services.Backend.SetTitleData("EnableRemoteABTesting", "false");
        Services.Publisher.Resources[(BANNER, "variant")] = "Night";
        StartGame();
        Assert.Empty(User!.experiments);
        Assert.Equal("Night", ExperimentManager.instance.GetActiveVariantName(BANNER));
        Assert.Equal("MarketBannerNight", ExperimentManager.instance.GetActiveAssetPath(BANNER));

        Services.Backend.SetTitleData("EnableRemoteABTesting", null);
        RestartProgram();
        Assert.Contains(BANNER, User!.experiments.Keys);
        Assert.Empty(Errors);
    }
}
