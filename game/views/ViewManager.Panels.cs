using System.Numerics;
using Moonforge.Ads;
using Moonforge.Board;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;

namespace Moonforge.Views;

/// <summary>Hands requests on to the panel that serves them, so that no caller holds a panel. Without it they do nothing.</summary>
public sealed partial class ViewManager
{
    private const float DOOBER_INTERVAL = 0.1f;

    public void ShowLoadingPanel()
    {
        loadingPanel?.Show();
        onShowLoadingPanel.RaiseEach(handler => handler());
    }

    public void HideLoadingPanel()
    {
        loadingPanel?.Hide();
        onhideLoadingPanel.RaiseEach(handler => handler());
    }

    /// <summary>The loading picture shows the way to a new crater.</summary>
    public void ShowTransition(int prestigeLevel) => loadingPanel?.ShowTransition(prestigeLevel);

    public void UpdateLoadingProgress(string? localizationKey = null, int currentProgress = 0, int maxProgress = 0) =>
        loadingPanel?.UpdateLoadingProgress(localizationKey, currentProgress, maxProgress);

    public void SetDownloadProgressActive(bool value) => loadingPanel?.SetDownloadProgressActive(value);

    public void UpdateDownloadProgress(float downloadProgress) => loadingPanel?.UpdateDownloadProgress(downloadProgress);

    public bool isUIBlocked => canvasPanel?.blockerPanel is { Object.ActiveSelf: true };

    /// <summary>Takes every tap until <see cref="UnblockUI"/>.</summary>
    public void BlockUI() => canvasPanel?.blockerPanel?.Show();

    public void UnblockUI() => canvasPanel?.blockerPanel?.Hide();

    /// <summary>Lets things fly to their counter.</summary>
    public void AddDoobers(string dooberName, Sprite? sprite, int amount, SceneObject? originTransform) =>
        GetGameboardPanel()?.dooberPanel?.AddDoobers(dooberName, sprite, amount, originTransform);

    /// <summary>Several kinds, one after another.</summary>
    public void AddDoobers(IReadOnlyList<DooberConfig>? dooberConfigs, float interval)
    {
        if (dooberConfigs != null)
            StartSteps(AddDoobersInTurn(dooberConfigs, interval));
    }

    /// <summary>Lets rewards fly to their counters, as far as there are any; from the middle of the screen unless told otherwise.</summary>
    public void SendToCounters(IEnumerable<IReward> rewards, SceneObject? origin = null, float interval = DOOBER_INTERVAL)
    {
        var doobers = RewardHelper.GetDooberConfigs([.. rewards.Where(RewardHelper.HasCounter)], origin ?? canvasPanel?.Object)
            ?.FindAll(doober => DooberPanel.FindDooberTarget(doober.name!) != null);
        doobers?.ForEach(doober => WaitForDoobers(doober.name!));
        AddDoobers(doobers, interval);
    }

    /// <summary>The next gain of a resource comes flying, and counts when it lands.</summary>
    public void WaitForDoobers(string resourceName) => GetTopHud()?.WaitForDoobers(resourceName);

    /// <summary>Sends somebody across the board with an offer.</summary>
    public void AddFlyoverDoobers(string dooberName, int amount, AdHocOfferConfig? offerConfig) =>
        GetGameboardPanel()?.dooberPanel?.AddFlyoverDoobers(dooberName, amount, offerConfig);

    public void PlayAllInteractableDooberMoveAnimations(bool play) =>
        GetGameboardPanel()?.dooberPanel?.PlayAllInteractableDooberMoveAnimations(play);

    public int GetNumInteractableDoobersOnScreen() => GetGameboardPanel()?.dooberPanel?.GetNumInteractableDoobersOnScreen() ?? 0;

    /// <summary>Takes away whoever flies across the board with an offer.</summary>
    public void DismissAllInteractiveDoobers() => GetGameboardPanel()?.dooberPanel?.DismissAllInteractableDoobers();

    /// <summary>Tells the player of something in passing.</summary>
    public void EnqueueToaster(ToasterWindow.Options options) => canvasPanel?.toasterPanel?.EnqueueToaster(options);

    public void ShowTooltip(SceneObject target, string tooltip, TooltipAlignment alignment) =>
        canvasPanel?.tooltipPanel?.ShowTooltip(target, tooltip, alignment);

    public void HideTooltip() => canvasPanel?.tooltipPanel?.HideTooltip();

    public void SetTopPaddingActive() => canvasPanel?.TrySetTopBufferActive();

    public void SetFooterPaddingActive() => canvasPanel?.TrySetBottomBufferActive();

    /// <summary>The board itself, once it stands.</summary>
    public Gameboard? GetGameboard() => GetGameboardPanel()?.gameboardInstance;

    public GameboardPanel? GetGameboardPanel() =>
        canvasPanel.Exists() && canvasPanel.gameboardPanel.Exists() ? canvasPanel.gameboardPanel : null;

    public TopHUDPanel? GetTopHud() => GetGameboardPanel()?.topHUDPanel;

    /// <summary>The camera that shows the board: that of the dialogs while they lie over its blurred picture.</summary>
    public Camera? GetMainCamera()
    {
        if (dialogCanvasPanel?.canvasCamera is { Enabled: true } dialogCamera)
            return dialogCamera;
        return canvasPanel?.canvasCamera;
    }

    public bool IsMainCameraActive() => GetMainCamera() is { IsActiveAndEnabled: true };

    public void SetMainCameraEnabled(bool value)
    {
        if (GetMainCamera() is { } camera)
            camera.Enabled = value;
    }

    public Vector2 WorldToScreenPoint(Vector2 worldPosition) => GetMainCamera()?.WorldToScreen(worldPosition) ?? Vector2.Zero;

    public Vector2 ScreenToCanvasPosition(Vector2 screenPoint) => canvasPanel.Exists()
        ? (screenPoint - new Vector2(Display.Column.X, Display.Column.Y)) / Display.Scale
        : Vector2.Zero;

    private LoadingPanel? loadingPanel =>
        canvasPanel.Exists() && canvasPanel.loadingPanel.Exists() ? canvasPanel.loadingPanel : null;

    private IEnumerator<Wait> AddDoobersInTurn(IReadOnlyList<DooberConfig> dooberConfigs, float interval)
    {
        foreach (var doober in dooberConfigs)
        {
            yield return Wait.Seconds(interval);
            AddDoobers(doober.name!, doober.sprite, doober.amount, doober.origin);
        }
    }
}
