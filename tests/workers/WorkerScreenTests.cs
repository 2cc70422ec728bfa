using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Hud;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Workers;

/// <summary>The list of all people, and the dialog of one of them.</summary>
public sealed class WorkerScreenTests : StartedGameTest
{
    public WorkerScreenTests() => StartGame();

    private static WorkerManager Workers => WorkerManager.instance;

    private WorkerScreen Open()
    {
        ViewManager.instance.LoadScreen<WorkerScreen>();
        WaitUntil(() => ViewManager.instance.activeScreen is WorkerScreen);
        return (WorkerScreen)ViewManager.instance.activeScreen!;
    }

    private static IEnumerable<string> NamesIn(WorkerScreen screen) => screen.cellLayout!.GetCells().Select(cell => cell.data!.name!);

    private static IEnumerable<string> NewIn(WorkerScreen screen) =>
        screen.cellLayout!.GetCells().Where(cell => cell.workerPanel!.newImage!.ActiveSelf).Select(cell => cell.data!.name!);

    [Fact]
    public void The_screen_is_kept_and_marks_who_is_new_until_it_is_left()
    {
        Workers.ModifyWorkerCards("Sabela", 1);
        var screen = Open();
        Assert.Equal(["Sabela"], NewIn(screen));
        ViewManager.instance.UnloadActiveScreen();
        WaitUntil(() => ViewManager.instance.activeScreen == null);
        Assert.Empty(Workers.GetUnseenWorkers()!);

        Workers.ModifyWorkerCards("Ilse", 1);
        Assert.True(Workers.hasUnseenNewWorkerOnWorkerScreen);
        Assert.Same(screen, Open());
        Assert.Equal(["Ilse"], NewIn(screen));
        Assert.False(Workers.hasUnseenNewWorkerOnWorkerScreen);

        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        Assert.Equal(["Sabela", "Ilse"], NamesIn(Open()).Take(2));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Who_is_here_comes_first_then_the_road_or_the_rarity_decides()
    {
        Workers.ModifyWorkerCards("Odo", 1);
        var screen = Open();
        Assert.Equal(["Odo", "Ferran", "Selene", "Dag", "Isolde", "Nell", "Corvin"], NamesIn(screen).Take(7));
        // Those without a workshop in this crater stand by its name.
        Assert.Equal(["Tibor", "Zaida", "Joss", "Undine"], NamesIn(screen).TakeLast(4));

        Player.Tap("SortByRarityToggle");
        Assert.Equal(["Odo", "Dag", "Fenna"], NamesIn(screen).Take(3));
        Assert.Equal("Undine", NamesIn(screen).Last());
    }

    [Fact]
    public void The_dialog_of_a_worker_says_what_is_missing()
    {
        var dialog = DialogHelper.DisplayWorkerInfoDialog(Workers.GetWorkerConfig("Corvin"))!;
        Frames(30);
        Expect("Still sitting in some chest", isTrainable: false);
        Workers.ModifyWorkerCards("Corvin", 1);
        Expect("Cards still missing: 1", isTrainable: true);
        Workers.ModifyWorkerCards("Corvin", 1);
        Expect("", isTrainable: true);
        Assert.Equal(dialog.costColorMissing, dialog.resourceCostText!.Color);

        ResourceManager.instance.ModifyResourceAmount("Workers", 10);
        Expect("Ready to learn something new", isTrainable: true);
        Player.Tap("LevelUpButton");
        Assert.Equal(2, Workers.GetWorkerLevel("Corvin"));
        Expect("", isTrainable: false);

        void Expect(string text, bool isTrainable)
        {
            Assert.Equal(text, dialog.infoText!.Text);
            Assert.Equal(isTrainable, dialog.levelUpButton!.Object.ActiveSelf);
            Assert.Equal(Workers.CanLevelUpWorker(dialog.workerConfig), isTrainable && !dialog.levelUpButton.GetComponent<PriceLook>()!.isTooDear);
        }
    }
}
