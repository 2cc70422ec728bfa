using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

/// <summary>A small child has got hold of a rich town while a market is open, and taps whatever there is.</summary>
public sealed class ChildAtPlayTests : StartedGameTest
{
    private const int ATTEMPTS = 4000;

    private readonly List<string> m_tapped = [];

    public ChildAtPlayTests() => Time.UtcNow = new(2027, 1, 2, 12, 0, 0, DateTimeKind.Utc);

    protected override bool HasCalendar => true;

    [Fact]
    public void Whatever_is_tapped_the_game_goes_on()
    {
        StartGame();
        User!.prestigeModel.prestigeLevel = 7;
        foreach (var resource in new[] { "Points", "Premium", "Workers", "CraftingToken", "UpgradeToken", "LootBoxToken", "CityCoin" })
            User.resources[resource] = 1e5;
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        WaitForRestart();
        Browser.Opener = _ => { };
        for (var i = 0; i < ATTEMPTS; i++)
        {
            if (i % 100 == 0)
                Player.Type(Key.Escape);
            TapSomething();
            Frames(RandomSource.Range(1, 40));
            Assert.True(!Errors.Any(), $"{string.Join("; ", Errors)} after {string.Join(", ", m_tapped.TakeLast(10))}");
        }
        WaitUntil(() => GameManager.IsReady());
    }

    /// <summary>Sometimes twice.</summary>
    private void TapSomething()
    {
        var controls = SceneTree.Roots.SelectMany(root => root.GetComponentsBelow<Control>()).Where(control => control.IsUsable).ToList();
        var control = controls[RandomSource.Range(0, controls.Count)];
        if (control.Object.GetComponentInParents<Canvas>() is not { } canvas)
            return;
        var place = canvas.WorldToScreen(control.Object.ToWorld(control.Object.LocalRect.Center));
        if (!Display.Column.Contains(place) || HitTest.At(place)?.GetComponentInParents<Control>() != control)
            return;
        for (var taps = RandomSource.Range(1, 3); taps > 0; taps--)
        {
            InputQueue.PointerDown(place);
            InputQueue.PointerUp(place);
        }
        m_tapped.Add($"{control.Object.Parent?.Name}/{control.Name}");
    }
}
