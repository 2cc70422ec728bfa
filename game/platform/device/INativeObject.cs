namespace Moonforge.Platform;

/// <summary>Something of the device that is called by the names of its methods.</summary>
public interface INativeObject
{
    /// <summary>What the method gives back; null when it gives nothing.</summary>
    object? Call(string method, params object?[] arguments);
}
