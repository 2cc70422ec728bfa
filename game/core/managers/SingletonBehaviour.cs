namespace Moonforge.Core;

/// <summary>The one instance of a component class: found in the scene or made on first use.</summary>
public abstract class SingletonBehaviour<T> : Component
    where T : SingletonBehaviour<T>, new()
{
    private static T? m_instance;

    /// <summary>The live instance. Never none: where there is none yet, one is made.</summary>
    public static T instance
    {
        get
        {
            if (m_instance.Exists())
                return m_instance;
            m_instance = SceneTree.FindActive<T>() ?? new SceneObject(typeof(T).Name).AddComponent<T>();
            SingletonBehaviours.AddInstance(m_instance);
            return m_instance;
        }
    }

    /// <summary>Whether there is a live instance. Never makes one, so code that tears down can ask.</summary>
    public static bool exists => m_instance.Exists();
}
