using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>Somebody new: the card lies on its back and turns over.</summary>
public sealed class WorkerUnlockDialog : BaseDialog
{
    private const float TURN_TIME = 0.15f;

    public WorkerPanel? workerPanel;

    /// <summary>The back of the card.</summary>
    public SceneObject? cardBacking;

    /// <summary>Begins once the face is in view.</summary>
    public SceneObject? celebration;

    /// <summary>Shine in the colour of the rarity.</summary>
    public List<Image>? lights;

    public WorkerConfig? workerConfig { get; private set; }

    public void Populate(WorkerConfig? workerConfig)
    {
        this.workerConfig = workerConfig;
        workerPanel?.Populate(workerConfig);
        lights?.ForEach(light => light.Color = (workerConfig?.GetRarityColor() ?? light.Color).WithAlpha(light.Color.A));
        TurnCard();
        AudioManager.instance.PlayEffect("UI_Next");
        if (!WorkerManager.instance.HasWorkshop(workerConfig))
            WorkerManager.instance.SetWorkerUnlockUpgradeTriggerSource(nameof(WorkerUnlockDialog), setScreenSource: false);
    }

    public override void OnCloseButtonClick()
    {
        base.OnCloseButtonClick();
        AudioManager.instance.PlayEffect("UI_ButtonTap");
    }

    /// <summary>Then the player sees what the new hands bring to their workshop.</summary>
    protected override void OnClosed()
    {
        base.OnClosed();
        if (WorkerManager.instance.HasWorkshop(workerConfig))
            WorkerManager.instance.PresentUpgrade(workerConfig);
    }

    private void TurnCard()
    {
        if (workerPanel?.Object is not { } front || !cardBacking.Exists())
            return;
        var size = front.LocalScale;
        front.LocalScale = new Vector2(0, size.Y);
        cardBacking.SiblingIndex = front.SiblingIndex;
        Tween.Scale(cardBacking, new Vector2(0, cardBacking.LocalScale.Y), TURN_TIME).Delay(2 * TURN_TIME).Ease(Easing.InQuad)
            .OnDone(() => ShowFront(front, size));
    }

    private void ShowFront(SceneObject front, Vector2 size)
    {
        cardBacking?.SetActive(false);
        Tween.Scale(front, size, TURN_TIME).Ease(Easing.OutBack).OnDone(() => celebration?.SetActive(true));
        workerPanel?.Cheer();
    }
}
