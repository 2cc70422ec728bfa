using Moonforge.Engine.Scene;

namespace Moonforge.Tests.Animation;

/// <summary>Has operations that animation events can call, and tells which of them were.</summary>
public sealed class Teller : Component
{
    private readonly List<string> _told = [];

    public Action<string>? InCall;

    public void Pay() => Tell("Pay");

    public void Fail() => throw new InvalidOperationException("broken");

    public void Tell(string word)
    {
        _told.Add(word);
        InCall?.Invoke(word);
    }

    public string Told()
    {
        var told = string.Join(", ", _told);
        _told.Clear();
        return told;
    }
}
