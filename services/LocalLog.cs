using Moonforge.Core;

namespace Moonforge.Services;

/// <summary>Writes down what the hosted log would be sent. Where in the code it happened stands in the program's own log.</summary>
internal sealed class LocalLog(ServiceLog log) : ILogService
{
    public Task Post(string path, IReadOnlyDictionary<string, string> fields)
    {
        log.Write("remote log", $"{fields["Type"]}: {fields["Message"]} (before it: {fields["Breadcrumbs"]})");
        return Task.CompletedTask;
    }
}
