using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;

namespace Moonforge.Tests.Tutorials;

public sealed class ComicTests : StartedGameTest
{
    [Fact]
    public void A_comic_goes_page_by_page_and_gives_the_board_back()
    {
        StartGame();
        TutorialManager.instance.config!.prereqs = null;
        var story = TutorialManager.instance.TryTriggerTutorial(TutorialName.FTUECatComicStep)!;
        var comic = Assert.IsType<ComicDialog>(Dialog);
        Frames(20);
        Player.Tap("NextButton");
        Assert.Empty(Player.ReadTexts("ComicDialog"));

        // Something more happens on the last three pages, each time at a tap.
        var pages = new List<string>();
        while (!comic.isClosing)
        {
            Frames(90);
            pages.Add(string.Join(",", comic.comicPanels!.Where(panel => panel.Object.ActiveSelf).Select(panel => panel.Name)));
            Player.Tap("NextButton");
            Player.Tap("NextButton");
        }
        Assert.Equal(["Panel1", "Panel2", "Panel3", "Panel4", "Panel4", "Panel5", "Panel5", "Panel6", "Panel6"], pages);
        Frames(60);
        Assert.True(story.Exists());
        Frames(90);
        Assert.Equal((false, false, null), (comic.Exists(), story.Exists(), Dialog));
        Assert.True(TutorialManager.instance.IsTutorialFinished(TutorialName.FTUECatComicStep));
        Assert.Empty(Errors);
    }
}
