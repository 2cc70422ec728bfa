using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>Something that the player carries.</summary>
public abstract class BaseInventoryCell : BaseCell<ICellData>
{
    public Image? iconImage;
    public Label? nameText;
    public Label? descriptionText;

    /// <summary>There is more to tell.</summary>
    public Button? infoButton;

    /// <summary>Where the dot of a new thing goes.</summary>
    public SceneObject? notificationContainer;

    /// <summary>Until the list is made anew.</summary>
    protected void MarkNew() =>
        NotificationDotUtil.SetNotificationDotVisibility(notificationContainer ?? Object, true, NotificationDotUtil.RED_DOT);
}
