using Moonforge.Production;

namespace Moonforge.Tests.Production;

/// <summary>Which buildings there are, where they stand, and which numbers they get there.</summary>
public sealed class BoardTests : WorkshopTest
{
    [Fact]
    public void A_workshop_takes_the_numbers_of_its_place()
    {
        WriteBoard("Kiln", "Gate", "Mill", "Lodge");
        OpenWorkshops();

        Assert.Equal((10, 20), (Buildings.GetInvestmentConfig("Kiln")!.GetCost(), Buildings.GetInvestmentConfig("Mill")!.GetCost()));
        Assert.Equal(["Kiln", "Gate", "Mill", "Lodge"], Buildings.enabledInvestmentNames);
        Assert.Equal(
            [0, 1, 2, 3, -1, -1],
            new[] { "Gate", "Lodge", "Kiln", "Mill", "Well", "Statue" }.Select(Buildings.GetBoardPositionForInvestment));
    }

    /// <summary>Another one can have logged in.</summary>
    [Fact]
    public void A_restart_builds_the_board_of_whoever_plays_now()
    {
        Data.Write("data/config/prestige/Craters.json", """
            [{ "name": "First", "investments": [{ "name": "Mill" }] }, { "name": "Second", "investments": [{ "name": "Kiln" }] }]
            """);
        OpenWorkshops();
        User.prestigeModel.prestigeLevel = 2;
        Buildings.StartSteps(Buildings.Reset(initialize: false));
        Frames(5);
        Assert.Equal(["Kiln"], Buildings.enabledInvestmentNames);
    }

    [Fact]
    public void Faulty_entries_cost_no_more_than_themselves()
    {
        Data.Write("data/config/InvestmentsConfig.json", """
            {
                "investmentTypes": { "Generator": "Workshop" },
                "investments": [
                    null, { "type": "Generator" }, { "name": "Gate", "type": "Seller" },
                    { "name": "Mill", "type": "Generator" }, { "name": "Mill", "type": "Generator", "permanent": true }
                ]
            }
            """);
        WriteBoard("", "Shed", "Mill");
        OpenWorkshops();

        Assert.Equal(["Mill"], Buildings.enabledInvestmentNames);
        Assert.False(Buildings.GetInvestmentConfig("Mill")!.permanent);
        Assert.Equal(
            [
                "AddInvestmentConfigs: investment config is null.",
                "AddInvestmentConfigs: investment config is has an empty name.",
                "Failed to load config InvestmentTypeConfig",
                "Failed to get InvestmentTypeConfig; missing data for InvestmentType Seller",
                "AddInvestmentConfigs: investment type config for Gate is null.",
                "AddInvestmentConfigs: Mill already exists.",
                "Cannot set investment; prestigeInvestmentConfig is not set for prestige : First",
                "Failed to get active investment; cannot find investment mapped to name : Shed",
            ],
            Complaints);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(10, 3)]
    public void Ranks_are_reached_with_levels(int level, int rank)
    {
        OpenWorkshops();
        Assert.Equal(rank, Buildings.GetInvestmentConfig("Mill")!.GetRankForLevel(level));
    }

    [Fact]
    public void A_state_is_told_once()
    {
        var told = new List<string>();
        InvestmentManager.investmentStateModifiedEvent += told.Add;
        Buildings.SetInvestmentGeneratorState("Mill", InvestmentGeneratorState.Off);
        Buildings.SetInvestmentGeneratorState("Mill", InvestmentGeneratorState.Generating);
        Buildings.SetInvestmentGeneratorState("Mill", InvestmentGeneratorState.Generating);
        Buildings.SetInvestmentSellerState("Gate", InvestmentSellerState.Loading);
        InvestmentManager.investmentStateModifiedEvent -= told.Add;

        Assert.Equal(["Mill", "Gate"], told);
    }
}
