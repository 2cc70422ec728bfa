/*
 * Lets code be handed one scene object to act on.
 */
namespace Halvix;

public delegate void SceneObjectDelegate(SceneObject sceneObject);
