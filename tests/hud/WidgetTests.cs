using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Hud;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Hud;

public sealed class WidgetTests : ScreenTest
{
    [Fact]
    public void A_display_object_takes_the_place_of_the_one_before()
    {
        var widget = Box("Offer", Screen, 300, 300).AddComponent<PrefabAndLabelBehaviour>();
        widget.prefabAnchor = new SceneObject("Anchor", widget.Object);
        widget.shopItemPrefab = SceneObject.CreateTemplate("Chest");
        widget.shopItemPrefab = SceneObject.CreateTemplate("Crate");
        widget.shopItemPrefab = null;
        Assert.Equal(["Crate(Clone)"], widget.prefabAnchor.Children.Select(child => child.Name));
        Assert.Equal(widget.prefabAnchor.Children[0], widget.shopItemPrefab);
        Assert.Equal("", widget.labelText);
    }

    [Fact]
    public void Light_sweeps_twice_and_then_rests()
    {
        var image = Box("Badge", Screen, 100, 100).AddComponent<Shiny_Reflect>().GetComponent<Image>()!;
        var sweeps = 0;
        var before = -1f;
        // Two sweeps of 0.57 s and a rest of 0.4 s take 1.53 s.
        for (var frame = 0; frame < 150; frame++)
        {
            Frames(1, 0.01);
            if (image.ShinePosition < before)
                sweeps++;
            before = image.ShinePosition;
            Assert.InRange(before, -0.5f, 1.2f);
        }
        Assert.Equal(2, sweeps);
        Assert.Equal(-0.5f, image.ShinePosition);
        Assert.Equal(1, image.Shine);
        Frames(20, 0.01);
        Assert.True(image.ShinePosition > -0.5f);

        image.GetComponent<Shiny_Reflect>()!.Enabled = false;
        Assert.Equal(0, image.Shine);
    }
}
