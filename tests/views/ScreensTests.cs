using System.Numerics;
using System.Text.RegularExpressions;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Gallery;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

/// <summary>Everything that the game can show, opened once by taps and left again.</summary>
public sealed class ScreensTests : StartedGameTest
{
    /// <summary>What the samples bring about: subscriptions that no store has sold.</summary>
    private static readonly string[] s_expected = ["Updating subscription model for"];

    private readonly HashSet<Type> _seen = [];

    public ScreensTests()
    {
        BaseDialog.OnDialogClosed += See;
        ViewManager.screenLoadedEvent += See;
    }

    [Fact]
    public void All_screens_and_dialogs_open_and_close_without_a_trace()
    {
        StartGame();
        var (play, before) = (new Play(count => Frames(count, Play.FrameTime)), Leftovers());
        foreach (var screen in Screens.All)
        {
            Entries.Clear();
            play.Do(screen.Way);
            Assert.True(screen.IsBoard || Play.IsAnythingOpen, $"{screen.Name} doesn't open.");
            var texts = SceneTree.Roots.SelectMany(root => root.GetComponentsBelow<Label>()).Select(label => label.Text);
            Assert.False(texts.Any(IsUnfinished), $"{screen.Name} shows {string.Join(", ", texts.Where(IsUnfinished))}");
            var stray = FindStrayControls().ToList();
            Assert.True(stray.Count == 0, $"{screen.Name}: taps go to {string.Join(", ", stray)}");
            play.GoBack();
            Frames(10);
            Assert.True(before == Leftovers(), $"{screen.Name} leaves {Leftovers()}");
            var complaints = Complaints.Where(text => !s_expected.Any(text.StartsWith)).ToList();
            Assert.True(complaints.Count == 0, $"{screen.Name}: {string.Join("; ", complaints)}");
        }
        Assert.Empty(typeof(BaseDialog).Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false } && (type.IsSubclassOf(typeof(BaseDialog)) || type.IsSubclassOf(typeof(BaseScreen))))
            .Except(_seen));
    }

    public override void Dispose()
    {
        BaseDialog.OnDialogClosed -= See;
        ViewManager.screenLoadedEvent -= See;
        base.Dispose();
    }

    /// <summary>A key without a text, or a text with a place that nobody has filled in.</summary>
    private static bool IsUnfinished(string text) => Regex.IsMatch(text, @"^<\w+>$|\{\{\w+\}\}");

    /// <summary>
    /// Controls that take taps well beside them, where nobody looks for them. Captions, which are up to 100 units away, may.
    /// </summary>
    private static IEnumerable<string> FindStrayControls() =>
        from x in Enumerable.Range(0, 27)
        from y in Enumerable.Range(0, 48)
        let point = new Vector2(20 * x + 10, 20 * y + 10)
        let control = HitTest.At(point)?.GetComponentInParents<Control>()
        where control != null
        let rect = control.Object.LocalRect
        let beside = Vector2.Abs(new PointerEvent(point, point).PlaceIn(control.Object) - rect.Center) - rect.Size / 2
        where Math.Max(beside.X, beside.Y) > 100
        select $"{control.Name} at {point}";

    private void See(BaseViewBehaviour view) => _seen.Add(view.GetType());

    /// <summary>What stands at the top of the scene, and in the places of the dialogs and screens.</summary>
    private static string Leftovers() => string.Join(", ", SceneTree.Roots
        .Concat(ViewManager.instance.dialogCanvasPanel!.dialogPanel!.dialogContainer!.Children)
        .Concat(ViewManager.instance.canvasPanel!.screenPanel!.screenContainer!.Children)
        .Select(thing => thing.Name));
}
