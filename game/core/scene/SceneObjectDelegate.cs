using Moonforge.Engine.Scene;

namespace Halvix;

public delegate void SceneObjectDelegate(SceneObject sceneObject);
