using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Asks how long ago a player's timer was set.</summary>
public class TimerPrerequisite : BasePrerequisite, IValidatable
{
    public GameMode gameMode;

    public string? key;

    /// <summary>Seconds.</summary>
    public int period = ValidatableUtil.UNDEFINED_INT;

    public TimerEvaluationType evaluationType = TimerEvaluationType.NotExpired;

    private static int now => TimeManager.instance.GetServerTime();

    public override bool Check()
    {
        if (!IsSet(key, nameof(key)) || !IsSet(period, nameof(period))
            || !IsSet(evaluationType != TimerEvaluationType.None, nameof(evaluationType)))
        {
            return false;
        }
        var timer = UserManager.instance.GetTimer(key!, gameMode);
        var isRunning = now < (long)timer + period;
        return evaluationType switch
        {
            TimerEvaluationType.Expired => !isRunning,
            TimerEvaluationType.NotExpired => isRunning || timer == 0,
            TimerEvaluationType.StartedAndExpired => !isRunning && timer > 0,
            _ => WarnOfType(),
        };
    }

    public bool TryValidate() => !Check() && evaluationType switch
    {
        TimerEvaluationType.Expired or TimerEvaluationType.StartedAndExpired => SetTimer((long)now - period),
        TimerEvaluationType.NotExpired => SetTimer(0),
        _ => WarnOfType(),
    };

    public bool TryInvalidate() => Check() && evaluationType switch
    {
        TimerEvaluationType.Expired or TimerEvaluationType.StartedAndExpired => SetTimer((long)now + period),
        TimerEvaluationType.NotExpired => SetTimer((long)now - period),
        _ => WarnOfType(),
    };

    private bool SetTimer(long timestamp) => !string.IsNullOrEmpty(key) && period != ValidatableUtil.UNDEFINED_INT
        && UserManager.instance.SetTimer(key, (int)Math.Min(int.MaxValue, timestamp), gameMode);

    private bool WarnOfType()
    {
        Log.Warning($"Unhandled evaluation type {evaluationType}");
        return false;
    }
}
