using Moonforge.Board;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Board;

public sealed class AmountVisualizationTests : ScreenTest
{
    [Fact]
    public void Things_pop_up_one_after_another_and_go_together()
    {
        var store = new SceneObject("Store", Screen).AddComponent<AmountVisualizationBehaviour>();
        store.elementsContainer = store.Object;
        store.isSilent = true;
        for (var i = 0; i < 10; i++)
        {
            var thing = Box("Thing", store.Object, 10, 10);
            thing.AddComponent<AmountVisualizationElement>().image = thing.GetComponent<Image>();
        }
        store.RefreshPercentage(1);
        store.Populate();
        Frames();
        Assert.Equal(0, Sizes());

        store.RefreshPercentage(0.25f);
        Frames(1, 0.01);
        Frames(1, 0.125);
        Assert.Equal(1.5, Sizes(), 0.01);
        Frames(1, 0.3);
        Assert.Equal(3, Sizes());

        store.RefreshPercentage(0.11f);
        Assert.Equal(2, Sizes());

        double Sizes() => store.Object.Children.Sum(thing => thing.LocalScale.X);
    }
}
