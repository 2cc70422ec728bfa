using Moonforge.Engine.Scene;

namespace Moonforge.Services;

/// <summary>Gives the services their share of each frame.</summary>
internal sealed class ServiceTicker : Component
{
    public Action? Tick { get; set; }

    protected override void OnUpdate() => Tick?.Invoke();
}
