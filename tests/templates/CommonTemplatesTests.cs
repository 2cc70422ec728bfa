using Moonforge.Engine.Input;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Templates;

public sealed class CommonTemplatesTests : ScreenTest
{
    [Fact]
    public void APanelCanBeReadAndClosed()
    {
        var panel = Show("Panel");
        panel.Find("Header/TitleText")!.GetComponent<Engine.Text.Label>()!.Text = "Welcome <b>back</b>";
        var taps = 0;
        Player.Find("CloseButton").GetComponent<Button>()!.Clicked += () => taps++;

        Player.Tap("Panel/CloseButton");

        Assert.Equal(["WELCOME BACK"], Player.ReadTexts("Panel"));
        Assert.Equal(1, taps);
    }
}
