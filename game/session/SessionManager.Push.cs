using Moonforge.Platform;

namespace Moonforge.Session;

/// <summary>Messages that come from outside, also while the game is closed.</summary>
public sealed partial class SessionManager
{
    private string m_fcmToken = "";

    /// <summary>The way to messages from outside; the program may set one before the scene starts.</summary>
    public static IPushService? pushService { get; set; }

    /// <summary>Lets the backend send messages to this device.</summary>
    public void RegisterForNotifications()
    {
        if (m_fcmToken == "")
            return;
        StartSteps(Register());

        IEnumerator<Wait> Register()
        {
            var call = PlayFabManager.client!.RegisterForPushNotification(
                m_fcmToken, "Push notifications registered successfully");
            yield return Wait.Until(() => call.isDone);
            if (call.succeeded)
                Log.Info("Successfully registered the device for push notifications!", this);
        }
    }

    protected override void OnStart()
    {
        if (pushService == null)
            return;
        pushService.tokenReceived += OnTokenReceived;
        pushService.messageReceived += OnMessageReceived;
    }

    private void OnTokenReceived(string token) => m_fcmToken = token;

    private void OnMessageReceived(string sender) => Log.Info("Received a new message from: " + sender, this);

    private void LeavePushService()
    {
        if (pushService == null)
            return;
        pushService.tokenReceived -= OnTokenReceived;
        pushService.messageReceived -= OnMessageReceived;
    }
}
