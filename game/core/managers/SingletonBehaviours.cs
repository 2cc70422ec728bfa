namespace Moonforge.Core;

/// <summary>Tells who listens of every single instance that was found or made.</summary>
public static class SingletonBehaviours
{
    public static event Action<Component>? instanceAddedEvent;

    public static void AddInstance(Component component) => instanceAddedEvent.Raise(component);
}
