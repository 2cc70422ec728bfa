using Halvix;
using Moonforge.Core;

namespace Moonforge.Hud;

/// <summary>Shows toasts one after another.</summary>
public sealed class ToasterPanel : BaseBehaviour
{
    /// <summary>Seconds for which the player must have been where toasts may come.</summary>
    private const float UPDATE_INTERVAL = 1;

    public ToasterWindow? toasterWindowPrefab;

    private readonly Queue<ToasterWindow.Options> m_toasterQueue = [];
    private ToasterWindow? m_toasterWindow;
    private float m_updateIntervalTimer;

    public void EnqueueToaster(ToasterWindow.Options options)
    {
        TryCreateToasterWindow();
        if (m_toasterWindow == null)
            Log.Warning("Toaster window is null!", this);
        else if (!ToasterWindow.IsToasterEnabled())
            return;
        else if (m_toasterWindow.state == ToasterWindow.ToasterState.Ready)
            m_toasterWindow.ShowToaster(options);
        else
            m_toasterQueue.Enqueue(options);
    }

    public bool HasQueueToasts() => m_toasterQueue.Count > 0;

    /// <summary>A toast that had to wait doesn't pop up the moment that a screen or dialog goes.</summary>
    protected override void OnUpdate()
    {
        if (!HasQueueToasts() || m_toasterWindow is not { state: ToasterWindow.ToasterState.None } window
            || !ToasterWindow.CanActiveScreenDisplayToaster())
        {
            return;
        }
        m_updateIntervalTimer += Clock.DeltaTime;
        if (m_updateIntervalTimer <= UPDATE_INTERVAL)
            return;
        m_updateIntervalTimer = 0;
        window.state = ToasterWindow.ToasterState.Ready;
        OnToasterReadyEvent();
    }

    private void OnToasterReadyEvent()
    {
        while (m_toasterQueue.TryDequeue(out var options))
        {
            if (options.isOutdated?.Invoke() == true)
                continue;
            m_toasterWindow?.ShowToaster(options);
            return;
        }
    }

    private void TryCreateToasterWindow()
    {
        if (m_toasterWindow != null)
            return;
        if (!toasterWindowPrefab.Exists())
        {
            Log.Warning("Toaster window prefab is null!", this);
            return;
        }
        m_toasterWindow = SceneObjectUtil.AddChildComponent(Object, toasterWindowPrefab);
        m_toasterWindow?.readyEvent += OnToasterReadyEvent;
    }
}
