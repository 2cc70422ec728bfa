using System.Diagnostics.CodeAnalysis;

namespace Moonforge.Engine.Scene;

/// <summary>The one test for presence: whoever still holds something destroyed must read it as gone.</summary>
public static class ExistsExtensions
{
    public static bool Exists([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Component? component) =>
        component is { IsDestroyed: false } && (component.Object == null || component.Object.Exists());
}
