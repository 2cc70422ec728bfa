using Moonforge.Engine.Time;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Platform;

public sealed class PublisherStartTests : StartedGameTest, IPushService
{
    private readonly TaskCompletionSource<string> _check = new();

    event Action<string>? IPushService.tokenReceived { add { } remove { } }

    event Action<string>? IPushService.messageReceived { add { } remove { } }

    [Fact]
    public void A_device_that_never_says_whether_messages_can_come_holds_nobody_up()
    {
        SessionManager.pushService = this;
        StartGame();
        Assert.InRange(Clock.RealTime, 10, 20);
        Assert.Single(Errors);
    }

    [Fact]
    public void The_device_can_be_registered_for_messages()
    {
        StartGame();
        SessionManager.instance.RegisterForNotifications();
        WaitUntil(() => Entries.Exists(entry => entry.Message == "Successfully registered the device for push notifications!"), 5);
    }

    public override void Dispose()
    {
        SessionManager.pushService = null;
        base.Dispose();
    }

    Task<string> IPushService.CheckDependencies() => _check.Task;
}
