/*
 * Checks prices in resources: how one ResourceCost scales, tests and deducts its amount, and how
 * CostHelper handles several together. The tests set the player's stock in User.resources, act on
 * costs made by the Cost helper and read back the stock, the amounts or the complaints.
 */
using Moonforge.Economy;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Economy;

public class CostTests : GameTest
{
    /// <summary>
    /// A scale of 0 leaves the price as it is. As a float, 1.3 is slightly less than 1.3, so 10
    /// times it is 12.9999995; plain rounding down would give 12, but 13 is expected. Huge and
    /// infinite prices must not pass through an integer type.
    /// </summary>
    [Theory]
    [InlineData(100, 1.5f, 150)]
    [InlineData(100, 0.333f, 33)]
    [InlineData(100, 1f, 100)]
    [InlineData(100, 0f, 100)]
    [InlineData(10, 1.3f, 13)]
    [InlineData(1e200, 1.5f, 1.5e200)]
    [InlineData(double.PositiveInfinity, 1.5f, double.PositiveInfinity)]
    public void Scaling_by_a_fraction_rounds_down(double amount, float scale, double price)
    {
        var cost = Cost("Points", amount);
        cost.ScaleAmount(scale);
        Assert.Equal(price, cost.GetAmount());
    }

    [Fact]
    public void A_price_is_tested_against_whole_units()
    {
        User.resources["Points"] = 250.9;
        var cost = Cost("Points", 100);
        Assert.True(cost.Check(0));
        Assert.True(cost.Check(2));
        Assert.False(cost.Check(3));
        Assert.Equal(2, cost.GetPurchasableCount());
        // A price of zero counts as none, not as endlessly many.
        Assert.Equal(0, Cost("Points", 0).GetPurchasableCount());
    }

    [Fact]
    public void Costs_in_one_resource_must_be_paid_together()
    {
        User.resources["Points"] = 100;
        // Each cost alone could be paid from 100, but together they need 120, so nothing at all is
        // deducted. With 250 the sum fits twice, and 250 - 240 leaves 10.
        List<ICost> costs = [Cost("Points", 60), Cost("Points", 60)];
        Assert.False(CostHelper.CheckCosts(costs));
        Assert.Equal(0, CostHelper.GetPurchasableCount(costs));
        CostHelper.DeductCosts(costs);
        Assert.Equal(100, User.resources["Points"]);

        User.resources["Points"] = 250;
        Assert.Equal(2, CostHelper.GetPurchasableCount(costs));
        CostHelper.DeductCosts(costs, 2);
        Assert.Equal(10, User.resources["Points"]);
    }

    [Fact]
    public void Combined_costs_come_first_and_leave_the_configured_ones_alone()
    {
        // The scaled price enters the sum: 100 + 50 * 1.5 = 175. A cost without a name cannot be
        // merged, so the same object follows behind the sums.
        var (first, dearer, incomplete) = (Cost("Points", 100), Cost("Points", 50), new ResourceCost());
        dearer.ScaleAmount(1.5f);
        var combined = CostHelper.CombineResourceCosts([first, incomplete, dearer, Cost("Premium", 20)])!;
        Assert.Equal(
            [("Points", 175.0), ("Premium", 20.0)],
            combined.Take(2).Cast<ResourceCost>().Select(cost => (cost.resourceName!, cost.amount)));
        Assert.Same(incomplete, combined[2]);
        // The sum has to be a new object, or each combining would raise the configured price.
        Assert.Equal(100, first.amount);
    }

    [Fact]
    public void A_clone_has_the_full_price_again()
    {
        var cost = Cost("Points", 100);
        cost.ScaleAmount(3);
        Assert.Equal(300, cost.GetAmount());
        // The clone takes the configured 100 and not the scale, so a price can be scaled afresh
        // each time.
        var clone = Assert.IsType<ResourceCost>(cost.Clone());
        Assert.Equal(("Points", 100), (clone.resourceName, clone.GetAmount()));
    }

    [Fact]
    public void Who_has_too_little_pays_nothing()
    {
        User.resources["Points"] = 99;
        Assert.False(Cost("Points", 100).TryDeduct());
        Assert.Equal(["Cannot deduct cost; not enough resources."], Complaints);
        Assert.Equal(99, User.resources["Points"]);
    }

    [Fact]
    public void An_incomplete_cost_can_never_be_paid()
    {
        var cost = new ResourceCost { resourceName = "Points" };
        // Skipping the check skips only the look at the stock; a cost without an amount is refused
        // all the same.
        Assert.False(cost.TryDeduct(skipCheck: true));
        Assert.False(CostHelper.CheckCosts([cost]));
        Assert.Contains("ResourceCost is not valid; \"amount\" field is not set.", Complaints);
    }

    private static ResourceCost Cost(string name, double amount) => new() { resourceName = name, amount = amount };
}
