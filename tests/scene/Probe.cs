using Moonforge.Engine.Scene;

namespace Moonforge.Tests.Scene;

/// <summary>Tells which of its hooks run, and can do something in each of them.</summary>
public class Probe : Component
{
    private static readonly List<string> s_told = [];

    /// <summary>Called with the name of each moment in the probe's life.</summary>
    public Action<Probe, string>? InHook;

    /// <summary>What all probes have told since the last look.</summary>
    public static string Told()
    {
        var told = string.Join(", ", s_told);
        s_told.Clear();
        return told;
    }

    protected void Tell(string moment)
    {
        s_told.Add($"{Name.Replace("(Clone)", "")} {moment}");
        InHook?.Invoke(this, moment);
    }

    protected override void OnCreated() => Tell("created");

    protected override void OnEnabled() => Tell("enabled");

    protected override void OnStart() => Tell("start");

    protected override void OnDisabled() => Tell("disabled");

    protected override void OnDestroyed() => Tell("destroyed");

    protected override void OnPause(bool paused) => Tell(paused ? "pause" : "resume");

    protected override void OnQuit() => Tell("quit");
}
