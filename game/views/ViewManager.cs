using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>Owns everything that the player sees.</summary>
public sealed class ViewManager : BaseManager<ViewManager>
{
    /// <summary>Puts a new dialog on the stack, for the caller to fill; null when there is no place or template for it.</summary>
    public T? StackDialog<T>(bool hideCurrentDialog = true, bool disableBlur = false)
        where T : BaseDialog =>
        null;
}
