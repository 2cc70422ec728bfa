using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>Base of the views that can be shown, hidden and locked as a whole.</summary>
public abstract class BaseViewBehaviour : BaseBehaviour
{
    /// <summary>The object that stands for the view.</summary>
    public virtual SceneObject root => Object;
}
