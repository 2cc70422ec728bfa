using Moonforge.Engine.Time;
using Moonforge.Session;

namespace Moonforge.Services;

/// <summary>Which favours the player has done today, and the thanks that are still on their way.</summary>
public sealed class FavourBook(IDeviceStore store)
{
    private const string DayKey = "FavourDay_";
    private const string ThanksKey = "FavourThanks";

    private static int Today => (int)(Clock.UtcNow - DateTime.UnixEpoch).TotalDays;

    public bool IsDone(string favour) => store.Get(DayKey + favour) as int? == Today;

    public void Do(string favour)
    {
        if (IsDone(favour))
            return;
        store.Set(DayKey + favour, Today);
        Write(ReadThanks() + 1);
    }

    /// <summary>Hands the thanks over, in Starglass.</summary>
    public int CollectThanks()
    {
        var thanks = ReadThanks();
        if (thanks > 0)
            Write(0);
        return thanks;
    }

    private int ReadThanks() => store.Get(ThanksKey) as int? ?? 0;

    private void Write(int thanks)
    {
        store.Set(ThanksKey, thanks);
        store.Save();
    }
}
