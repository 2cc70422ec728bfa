using Microsoft.Data.Sqlite;
using Moonforge.Engine.Time;
using Moonforge.Session;

namespace Moonforge.Services;

/// <summary>
/// Lets requests be worked off one after another away from the frames, and hands each answer over in a later frame.
/// </summary>
internal sealed class AnswerQueue
{
    /// <summary>What SQLite says of a full disk.</summary>
    private const int DiskFull = 13;

    private readonly List<(Task Work, double Due, Action Deliver)> _pending = [];
    private Task _last = Task.CompletedTask;

    /// <summary>Seconds until an answer comes, at least.</summary>
    public double Delay { get; set; }

    /// <summary>Off: the work is done at once, so that tests needn't wait for it. The answer still takes a frame.</summary>
    public bool InBackground { get; set; } = true;

    public BackendCall<T> Ask<T>(Func<T> work) => Ask<T>(_ => work());

    /// <summary>For work that says how far it is, from 0 to 1.</summary>
    public BackendCall<T> Ask<T>(Func<Action<float>, T> work)
    {
        var call = new BackendCall<T>();
        var result = default(T);
        PlayFabError? error = null;
        _last = InBackground ? _last.ContinueWith(_ => Work(), TaskScheduler.Default) : Task.CompletedTask;
        if (!InBackground)
            Work();
        _pending.Add((_last, Clock.RealTime + Delay, Deliver));
        return call;

        void Work()
        {
            try
            {
                result = work(progress => call.progress = progress);
            }
            catch (RefusedException refusal)
            {
                error = refusal.Error;
            }
            catch (SqliteException failure) when (failure.SqliteErrorCode == DiskFull)
            {
                error = new PlayFabError(PlayFabErrorCode.DiskFull, failure.Message);
            }
            catch (Exception failure)
            {
                error = new PlayFabError(PlayFabErrorCode.Unknown, failure.Message);
            }
        }

        void Deliver()
        {
            if (error == null)
                call.Succeed(result!);
            else
                call.Fail(error);
        }
    }

    /// <summary>To be called once a frame: hands over what is done, in the order it was asked for.</summary>
    public void DeliverAnswers()
    {
        // What is asked for meanwhile has to wait for a later frame.
        for (var count = _pending.Count; count > 0 && _pending[0].Work.IsCompleted && Clock.RealTime >= _pending[0].Due; count--)
        {
            var (_, _, deliver) = _pending[0];
            _pending.RemoveAt(0);
            deliver();
        }
    }

    /// <summary>Waits until all that was asked for is done.</summary>
    public void Finish() => _last.Wait();
}
