using Moonforge.Core;
using Moonforge.Engine.Input;
using Moonforge.Engine.Time;
using Moonforge.Engine.Window;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Session;

/// <summary>A small child has got hold of a rich town while a market is open, and taps whatever there is.</summary>
public sealed class ChildAtPlayTests : StartedGameTest
{
    private const int TAPS = 800;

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
        for (var i = 0; i < TAPS; i++)
        {
            if (i % 100 == 0)
                Player.Type(Key.Escape);
            if (TapSomething() is { } tapped)
                m_tapped.Add(tapped);
            Frames(RandomSource.Range(1, 40));
            Assert.True(!Errors.Any(), $"{string.Join("; ", Errors)} after {string.Join(", ", m_tapped.TakeLast(10))}");
        }
        WaitUntil(() => GameManager.IsReady());
        Assert.InRange(m_tapped.Count, TAPS / 2, TAPS);
    }
}
