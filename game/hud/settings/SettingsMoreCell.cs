using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>A round button with its name below. It reads anew once a second, since one of them tells the time.</summary>
public class SettingsMoreCell : BaseCell<SettingsMoreCell.CellData>
{
    private const float UPDATE_INTERVAL = 1;

    public Image? buttonIcon;
    public Label? buttonText;

    /// <summary>Where a dot shows that something waits behind the button.</summary>
    public SceneObject? notificationContainer;

    private float m_updateTimer;

    public string? lableText
    {
        get => buttonText?.Text;
        set => buttonText?.Text = value ?? "";
    }

    public override void Populate(CellData data)
    {
        base.Populate(data);
        lableText = data.lableText;
        buttonText?.Object.SetActive(!string.IsNullOrEmpty(data.lableText));
        buttonIcon?.Sprite = data.icon;
        buttonIcon?.Object.SetActive(data.icon != null);
        if (data.name == MoreButtons.INBOX_BUTTON)
            ComponentUtil.GetOrCreateComponent<InboxButtonNotificationDot>(notificationContainer, suppressDebugLog: true);
        if (data.name == MoreButtons.QPANEL_BUTTON)
            ComponentUtil.GetOrCreateComponent<PivoraButtonNotificationDot>(notificationContainer, suppressDebugLog: true);
        Refresh();
    }

    public override void Refresh() => data?.onUpdate?.Invoke(this);

    public void OnClick() => data?.onClick?.Invoke(this);

    protected override void OnUpdate()
    {
        m_updateTimer += Clock.DeltaTime;
        if (m_updateTimer < UPDATE_INTERVAL)
            return;
        m_updateTimer = 0;
        Refresh();
    }

    public sealed class CellData : ICellData
    {
        public required string name;
        public string? lableText;
        public Sprite? icon;
        public Action<SettingsMoreCell>? onUpdate;
        public Action<SettingsMoreCell>? onClick;

        public string? GetId() => name;
    }
}
