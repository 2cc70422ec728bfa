using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Time;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Bench;

/// <summary>Plays the game from its first minute, by a habit, and tells when what is reached.</summary>
internal sealed class Pace
{
    private const double SecondsPerFrame = 0.1;
    private const double FirstMinutes = 120;

    private readonly Habit _habit;
    private readonly ManualTimeSource _time = new();
    private readonly Keeper _keeper;
    private readonly List<Moment> _moments = [];

    private int _crater;
    private int _quests;
    private double _played;
    private double _nextTap;
    private double _nextDecision;
    private double _lastQuest;
    private double _longestWait;

    private Pace(Habit habit)
    {
        _habit = habit;
        _keeper = new(habit, () => Gameboard);
    }

    private static Gameboard? Gameboard => ViewManager.instance.GetGameboard();

    /// <summary>All habits until the last crater, and how time away compares with time at play. It takes ten minutes.</summary>
    public static void Print()
    {
        foreach (var habit in (Habit[])[Habit.Ordinary, Habit.LongSession, Habit.Careless])
        {
            Console.WriteLine($"| {habit.Name} | after | played | longest without a quest |");
            Console.WriteLine("|---|---|---|---|");
            foreach (var moment in Measure(habit, craters: 11, days: 60))
                Console.WriteLine(moment);
            Console.WriteLine();
        }
        Console.WriteLine("| an hour | away ÷ watched |");
        Console.WriteLine("|---|---|");
        foreach (var line in LiveAndAway.Measure())
            Console.WriteLine(line);
    }

    /// <summary>Until so many craters are done, or so many days are over.</summary>
    public static List<Moment> Measure(Habit habit, int craters, double days) => new Pace(habit).Play(craters, days);

    /// <summary>Leaves the ordinary player's saved game in a folder, as if he had just come to a crater.</summary>
    public static void LeaveGame(int crater, string folder)
    {
        var days = Measure(Habit.Ordinary, crater - 1, days: 60)[^1].Days;
        var pace = new Pace(Habit.Ordinary);
        pace._time.UtcNow = DateTime.UtcNow.AddDays(-days);
        pace.Play(crater - 1, days: 60, folder);
    }

    private List<Moment> Play(int craters, double days, string? folder = null)
    {
        RandomSource.Next = new Random(7).NextDouble;
        using var town = new Town(_time, isNew: true, folder: folder);
        var start = _time.Seconds;
        for (var session = 0; _crater <= craters && _time.Seconds - start < days * TimeUtil.SECONDS_PER_DAY; session++)
        {
            var (minutes, hoursAway) = _habit.Sessions[session % _habit.Sessions.Length];
            for (var end = _time.Seconds + minutes * 60; _time.Seconds < end && _crater <= craters;)
            {
                town.RunFrame(SecondsPerFrame);
                _played += SecondsPerFrame;
                // The story of the first ice waits to be read.
                (ViewManager.instance.activeDialog as ComicDialog)?.Close();
                if (GameManager.IsReady() && !PrestigeManager.instance.resetting)
                    Live(_time.Seconds - start);
            }
            Leave(town, _crater <= craters ? hoursAway : 0);
        }
        return _moments;
    }

    /// <summary>The window is minimised meanwhile, which counts as time away.</summary>
    private void Leave(Town town, double hours)
    {
        FrameLoop.SetPaused(true);
        for (var i = 0; i < 100; i++)
            town.RunFrame(SecondsPerFrame);
        _time.Advance(hours * 3600);
        FrameLoop.SetPaused(false);
    }

    private void Live(double now)
    {
        if (ViewManager.instance.activeDialog != null)
            ViewManager.instance.CloseAllDialogs();
        if (_played >= _nextTap)
        {
            _keeper.Tap();
            _nextTap = _played + _habit.SecondsPerTap * (_played < FirstMinutes ? 0.5 : 1);
        }
        if (_played >= _nextDecision)
        {
            _keeper.Decide();
            _nextDecision = _played + _habit.SecondsPerDecision;
            Note(now);
        }
    }

    private void Note(double now)
    {
        var investments = InvestmentManager.instance;
        var count = investments.GetActiveInvestmentNames().Count(name => investments.GetInvestmentConfig(name)!.type == InvestmentType.Generator);
        NoteOnce("first workshop", now, count >= 1);
        NoteOnce("third workshop", now, count >= 3);
        NoteOnce("first rank", now, investments.GetActiveInvestmentNames().Exists(name => investments.GetInvestmentCurrentRank(name) > 1));
        NoteOnce("first automation", now, investments.GetActiveInvestmentNames().Exists(investments.IsAutomationUnlocked));
        var crater = PrestigeManager.instance.GetTotalPrestigeLevel();
        var quests = PrestigeManager.instance.GetQuestsCompleted();
        if (quests != _quests || crater != _crater)
        {
            _longestWait = Math.Max(_longestWait, now - _lastQuest);
            (_quests, _lastQuest) = (quests, now);
        }
        if (crater == _crater)
            return;
        if (_crater > 0)
            _moments.Add(new($"crater {_crater} done", now / TimeUtil.SECONDS_PER_DAY, _played / 60, _longestWait / 3600));
        (_crater, _longestWait) = (crater, 0);
    }

    private void NoteOnce(string name, double now, bool isReached)
    {
        if (isReached && !_moments.Exists(moment => moment.Name == name))
            _moments.Add(new(name, now / TimeUtil.SECONDS_PER_DAY, _played / 60, 0));
    }

    /// <summary>Something that the player has reached, with the longest time without a quest done on the way to it.</summary>
    internal sealed record Moment(string Name, double Days, double MinutesPlayed, double HoursWithoutQuest)
    {
        public override string ToString() =>
            FormattableString.Invariant($"| {Name} | {Days:0.0} d | {MinutesPlayed:0.0} min | {HoursWithoutQuest:0.0} h |");
    }
}
