namespace Moonforge.Core;

/// <summary>Sends what goes wrong to the remote log.</summary>
public sealed class LogManager : BaseManager<LogManager>
{
    public void SendLog(
        string message, string stackTrace = "", LogType type = LogType.Info, Dictionary<string, string>? extraFields = null)
    {
    }

    public void AddBreadcrumb(string breadcrumb)
    {
    }
}
