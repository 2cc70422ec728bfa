using Halvix;
using Moonforge.Production;
using Moonforge.Session;

namespace Moonforge.Core;

/// <summary>
/// Runs the server's clock: one reading from the backend, carried on by the device's clock. All timers of the game are
/// whole seconds of it.
/// </summary>
public sealed class TimeManager : BaseManager<TimeManager>
{
    private const string TIME_TRAVEL = "timeTravel";
    private const string CREATED_AT = "createdAt";
    private const string SAVED_AT = "savedAt";

    private int m_serverTime;
    private int m_deviceTimeWhenServerTimeWasSet;
    private double m_elapsedTime;

    // One reading a frame, with and without the time travel.
    private (int frame, int time) m_cachedServerTime = (-1, 0);
    private (int frame, int time) m_cachedRealServerTime = (-1, 0);

    public bool initialized { get; private set; }

    /// <summary>The device's clock at the start, in milliseconds since the year 1.</summary>
    public long startTime { get; private set; }

    public int frameCount => Clock.FrameCount;

    public float deltaTime => Clock.DeltaTime;

    public float realtimeSinceStartup => (float)Clock.RealTime;

    public void Initialize()
    {
        if (initialized)
            return;
        startTime = Clock.UtcNow.Ticks / TimeSpan.TicksPerMillisecond;
        initialized = true;
    }

    /// <summary>Takes a reading of the server's clock.</summary>
    public void SetServerTime(int value)
    {
        m_serverTime = value;
        m_deviceTimeWhenServerTimeWasSet = TimeUtil.GetDeviceTime();
        ForgetCachedTimes();
        if (!PlatformUtil.isEditor)
            Log.Info($"serverTime.set {value}");
    }

    /// <summary>Server time in Unix seconds; equal for all who ask in one frame.</summary>
    public int GetServerTime(bool ignoreTimeTravel = false)
    {
        ref var cached = ref ignoreTimeTravel ? ref m_cachedRealServerTime : ref m_cachedServerTime;
        if (cached.frame == frameCount)
            return cached.time;
        cached = (frameCount, 0);
        if (m_serverTime < 1)
        {
            Log.Error("Server time has not been set yet.", this);
            return 0;
        }
        var time = TimeUtil.GetDeviceTime() + m_serverTime - m_deviceTimeWhenServerTimeWasSet;
        if (!ignoreTimeTravel)
            time += GetTimeTravelDuration();
        cached.time = time;
        return time;
    }

    /// <summary>Seconds by which a developer has moved the game's clock.</summary>
    public int GetTimeTravelDuration() => GetTimer(TIME_TRAVEL);

    public void SetTimeTravelDuration(int value)
    {
        SetTimer(TIME_TRAVEL, value);
        ForgetCachedTimes();
    }

    public void TimeTravel(int value)
    {
        IdleManager.instance.Unpause();
        SetTimeTravelDuration(GetTimeTravelDuration() + value);
    }

    public int GetGlobalCreatedAtTime() => GetTimer(CREATED_AT);

    public void SetGlobalCreatedAtTime(int value) => SetTimer(CREATED_AT, value);

    public int GetGlobalSavedAtTime() => GetTimer(SAVED_AT);

    public void SetGlobalSavedAtTime(int value) => SetTimer(SAVED_AT, value);

    public int GetSecondsPlayed() => GetServerTime() - GetGlobalCreatedAtTime();

    public int GetDaysPlayed() => GetSecondsPlayed() / TimeUtil.SECONDS_PER_DAY;

    /// <summary>Game time since the manager was made, in milliseconds.</summary>
    public int GetElapsedTimeInMillis() => (int)Math.Round(m_elapsedTime * 1000);

    protected override void OnUpdate() => m_elapsedTime += Clock.DeltaTime;

    private void ForgetCachedTimes() => m_cachedServerTime.frame = m_cachedRealServerTime.frame = -1;

    private static int GetTimer(string key) => UserManager.instance.GetTimer(key, GameMode.Default);

    private static void SetTimer(string key, int value) => UserManager.instance.SetTimer(key, value, GameMode.Default);
}
