using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.UI;

namespace Moonforge.Views;

/// <summary>The stack of dialogs. Only the top one takes taps beside it.</summary>
public sealed partial class DialogPanel : BaseBehaviour
{
    /// <summary>How long a closed dialog stands out of sight before it goes.</summary>
    private const float REMOVE_DELAY = 0.1f;

    private const int MAX_CLOSING_ROUNDS = 50;

    /// <summary>Parent of every dialog, or of its frame.</summary>
    public SceneObject? dialogContainer;

    private readonly List<BaseDialog> m_displayList = [];
    private BaseDialog? m_pressedDialog;

    /// <summary>The top one. Somebody who only speaks is in nobody's way.</summary>
    public BaseDialog? activeDialog => m_displayList.LastOrDefault(dialog => dialog.Exists() && !dialog.isSpeech);

    /// <summary>Somebody who speaks.</summary>
    public BaseDialog? speech => m_displayList.LastOrDefault(dialog => dialog.Exists() && dialog.isSpeech);

    private bool isEmpty => !m_displayList.Exists(dialog => dialog.Exists());

    public T? StackDialog<T>(bool hideCurrentDialog = true)
        where T : BaseDialog
    {
        // A dialog can start its steps only below an active panel.
        Object.SetActive(true);
        var covered = activeDialog;
        var dialog = DisplayDialog<T>();
        // It may have closed itself as it opened.
        if (dialog is { isClosed: true })
            dialog = null;
        if (dialog != null)
        {
            if (hideCurrentDialog)
                covered?.Hide(dialog.tweenDisabled);
            // One that is on its way out is as good as gone.
            dialog.coversAnother = covered != null && (covered.coversAnother || !(hideCurrentDialog || covered.isClosing));
            m_displayList.Add(dialog);
            SetBackground();
            SetSpeechActive();
        }
        // Whoever only speaks leaves what lies below as it is.
        if (activeDialog == null)
            ViewManager.instance.HideDialogCanvas();
        else if (dialog is not { isSpeech: true })
            ViewManager.instance.ShowDialogCanvas();
        return dialog;
    }

    public void CloseDialog(BaseDialog? dialog)
    {
        if (dialog == null)
            return;
        var wasActive = activeDialog == dialog;
        m_displayList.Remove(dialog);
        RemoveDialog(dialog);
        if (wasActive)
            SetBackground();
        SetSpeechActive();
        if (activeDialog is not { } uncovered)
        {
            ViewManager.instance.HideDialogCanvas();
            return;
        }
        if (!wasActive && uncovered.Object.ActiveSelf)
            return;
        uncovered.Show(isUnstacking: uncovered.Object.ActiveSelf);
        ViewManager.instance.ShowDialogCanvas();
    }

    /// <summary>Closes every dialog, also those that come up when another one closes, unless there is no end to them.</summary>
    public void CloseAllDialogs()
    {
        for (var round = 0; !isEmpty; round++)
        {
            if (round == MAX_CLOSING_ROUNDS)
            {
                Log.Warning($"Each dialog that closes opens another one, now {m_displayList[^1]}.", this);
                return;
            }
            Close([.. m_displayList]);
        }
    }

    public bool HasDialog<T>() => m_displayList.Exists(dialog => dialog.Exists() && dialog is T);

    /// <summary>A tap counts for the dialog that it began at, not for one that came up or was uncovered meanwhile.</summary>
    public void OnBackgroundClick()
    {
        if (activeDialog == m_pressedDialog)
            m_pressedDialog?.OnBackgroundPanelClick();
    }

    public void OnBackgroundPress()
    {
        m_pressedDialog = activeDialog;
        m_pressedDialog?.OnBackgroundPanelPress();
    }

    /// <summary>From the top down. One that takes its time is not waited for.</summary>
    private static void Close(List<BaseDialog> dialogs)
    {
        foreach (var dialog in dialogs.AsEnumerable().Reverse())
        {
            dialog.Close(skipTween: true);
            dialog.CloseNow();
        }
    }

    /// <summary>Speech waits while a dialog that came after it is open.</summary>
    private void SetSpeechActive()
    {
        if (speech is { } speaker)
            speaker.root.SetActive(m_displayList.IndexOf(speaker) > m_displayList.FindLastIndex(dialog => dialog == activeDialog));
    }

    /// <summary>Builds a dialog from the template for this orientation, else from the common one.</summary>
    private T? DisplayDialog<T>()
        where T : BaseDialog
    {
        var typeName = typeof(T).Name;
        if (!dialogContainer.Exists())
        {
            Log.Warning("Dialog container is empty!", this);
            return null;
        }
        var prefab = PrefabManager.instance.GetPrefab($"{typeName}@{ViewManager.instance.canvasType}", suppressDebugLog: true)
            ?? PrefabManager.instance.GetPrefab(typeName);
        if (prefab == null)
        {
            Log.Warning("Unable to load dialog prefab: " + typeName, this);
            return null;
        }
        if (prefab.GetComponent<T>() is not { } template)
        {
            Log.Warning($"Dialog does not have a {typeName} component.", this);
            return null;
        }
        var dialog = SceneObjectUtil.AddChildComponent(dialogContainer, template);
        if (dialog == null)
        {
            Log.Warning("Unable to instantiate dialog prefab: " + typeName, this);
            return null;
        }
        dialog.Object.Name = typeName;
        AddFrame(dialog);
        LimitSize(dialog);
        dialog.Show(isClosingActiveDialog: activeDialog != null);
        dialog.SetDefaultTitleText();
        return dialog;
    }

    private void AddFrame(BaseDialog dialog)
    {
        if (!dialog.framePrefab.Exists() || SceneObjectUtil.AddChild(dialogContainer, dialog.framePrefab) is not { } frameObject)
            return;
        if (frameObject.GetComponent<BaseDialogFrame>() is { } frame)
            frame.Populate(dialog);
        else
            Log.Warning("Dialog frame resource was loaded but does not have a component of sub-class BaseDialogFrame.", this);
    }

    private void LimitSize(BaseDialog dialog)
    {
        if (dialog.maxWidth != 0 && dialogContainer!.Width > dialog.maxWidth)
        {
            ComponentUtil.GetOrCreateComponent<LayoutElement>(dialog.root)!.PreferredWidth = dialog.maxWidth;
            ComponentUtil.GetOrCreateComponent<SizeFitter>(dialog.root)!.FitsWidth = true;
        }
        if (dialog.maxHeight == 0)
            return;
        if (dialogContainer!.Height > dialog.maxHeight)
        {
            ComponentUtil.GetOrCreateComponent<LayoutElement>(dialog.root)!.PreferredHeight = dialog.maxHeight;
            ComponentUtil.GetOrCreateComponent<SizeFitter>(dialog.root)!.FitsHeight = true;
        }
        dialog.root.AnchoredPosition += new Vector2(dialog.xPositionOffset, dialog.yPositionOffset);
    }

    private void RemoveDialog(BaseDialog dialog)
    {
        if (!dialog.Exists() || !dialog.root.Exists() || dialog.root.Parent != dialogContainer)
            return;
        dialog.root.SetParent(null);
        dialog.root.Destroy(REMOVE_DELAY);
    }
}
