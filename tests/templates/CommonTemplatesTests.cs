using Moonforge.Engine.Templates;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Templates;

public sealed class CommonTemplatesTests : ScreenTest
{
    [Fact]
    public async Task Templates_can_be_loaded_aside_while_the_scene_runs()
    {
        Show("Panel");
        var loading = Enumerable.Range(0, 4).Select(_ => Task.Run(() =>
        {
            TemplateLibrary.LoadAll();
            return TemplateLibrary.Find("Row");
        })).ToList();
        while (!loading.TrueForAll(task => task.IsCompleted))
        {
            Show("Bar").DestroyNow();
            Frames(1);
        }

        Assert.Single((await Task.WhenAll(loading)).Distinct());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_panel_can_be_read_and_closed()
    {
        var panel = Show("Panel");
        panel.Find("Header/TitleText")!.GetComponent<Label>()!.Text = "Welcome <b>back</b>";
        var taps = 0;
        Player.Find("CloseButton").GetComponent<Button>()!.Clicked += () => taps++;

        Player.Tap("Panel/CloseButton");

        Assert.Equal(["WELCOME BACK"], Player.ReadTexts("Panel"));
        Assert.Equal(1, taps);
    }
}
