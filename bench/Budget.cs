namespace Moonforge.Bench;

/// <summary>Compares with what is allowed. When anything took more, the program ends with the code 1.</summary>
internal static class Budget
{
    public static string Show(double value, double allowed)
    {
        var isOver = value > allowed;
        if (isOver)
            Environment.ExitCode = 1;
        return FormattableString.Invariant($"{value:0.##}{(isOver ? " instead" : "")} of {allowed:0.##}");
    }
}
