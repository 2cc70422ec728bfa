using Moonforge.Ads;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Ads;

/// <summary>What the platform tells, and what follows from it.</summary>
public sealed class RewardVideoTests : GameTest
{
    private readonly List<(string, bool)> _ended = [];
    private readonly IAdListener _game;

    public RewardVideoTests()
    {
        _game = AdPlatformManager.instance;
        AdPlatformManager.rewardVideoViewCompleteEvent += Note;
    }

    /// <summary>It may say that the film was seen only after it has closed.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(19, true)]
    [InlineData(25, false)]
    public void The_reward_is_waited_for(int frames, bool isPaid)
    {
        AdPlatformManager.instance.PlayRewardVideo("Film", "Film", "Film");
        _game.OnRewardedVideoOpened();
        _game.OnRewardedVideoClosed();
        Frames(frames);
        _game.OnRewardedVideoRewarded();
        Frames(30);
        Assert.Equal([("Film", isPaid)], _ended);
        Assert.Equal(isPaid ? 1 : 0, AdPlatformManager.instance.GetWatchedAds());
    }

    [Fact]
    public void A_film_that_failed_doesn_t_end_the_next_one()
    {
        AdPlatformManager.instance.PlayRewardVideo("First", "", "");
        _game.OnRewardedVideoShowFailed("No signal");
        _game.OnRewardedVideoClosed();
        AdPlatformManager.instance.PlayRewardVideo("Second", "", "");
        Frames(30);
        Assert.Equal([("First", false)], _ended);
    }

    public override void Dispose()
    {
        AdPlatformManager.rewardVideoViewCompleteEvent -= Note;
        base.Dispose();
    }

    private void Note(string name, bool success) => _ended.Add((name, success));
}
