/*
 * Shows a worker's figure with level, ready mark and light, and passes taps to a single callback.
 * Populate stores whom to show and Refresh draws it from WorkerManager; events about levels, cards
 * and resources call Refresh again for as long as the object lives. The figure is pooled:
 * AssetPoolAwake records how its parts stand, and AssetPoolRelease puts them back and drops the
 * callback. Whoever borrows it places it with AdjustForDialog or Reset.
 */
using System.Globalization;
using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>Somebody to be seen at a building, with the level that they have reached.</summary>
public sealed class InvestmentWorker : BaseBehaviour, IAssetPoolable
{
    public SceneObject? levelContainer;
    public Label? levelLabel;
    public SceneObject? workerIconContainer;

    /// <summary>There are cards and Sparks enough for the next level.</summary>
    public SceneObject? readyMark;

    /// <summary>Takes the taps.</summary>
    public SceneObject? workerButton;

    public Vector2 dialogOffset;
    public Vector2 dialogScale = Vector2.One;

    /// <summary>In full light, whoever it is; else only those whom the player has are. All places show people so.</summary>
    public bool showLockedWorker;

    private readonly List<Pose> m_originalPoses = [];
    /// <summary>
    /// Kept from Populate so that a refresh caused by an event makes the same choice.
    /// </summary>
    private bool m_showLevel;
    private InvestmentWorkerDelegate? onClick;

    public WorkerConfig? workerConfig { get; private set; }

    /// <summary>
    /// Set showLockedWorker before this call, because Refresh reads it at once. The callback is
    /// given separately through SetOnClick.
    /// </summary>
    public void Populate(WorkerConfig workerConfig, bool showLevel, bool isClickable)
    {
        this.workerConfig = workerConfig;
        m_showLevel = showLevel;
        workerButton?.SetActive(isClickable);
        Refresh();
    }

    public void Refresh()
    {
        var manager = WorkerManager.instance;
        var level = manager.GetWorkerLevel(workerConfig?.name);
        // Cards alone are enough: level 0 with one card is shown in full light, level 0 with none
        // gets the locked colour and no level, unless showLockedWorker is set.
        var isUnlocked = showLockedWorker || level > 0 || manager.GetWorkerCards(workerConfig?.name) > 0;
        levelContainer?.SetActive(m_showLevel && isUnlocked);
        readyMark?.SetActive(manager.CanLevelUpWorker(workerConfig));
        levelLabel?.Text = level.ToString(CultureInfo.InvariantCulture);
        var color = isUnlocked ? Color.White : manager.lockedWorkerColor;
        // Hidden images are coloured too, so a part that is switched on later has the right light.
        foreach (var image in workerIconContainer?.GetComponentsBelow<Image>(includeInactive: true) ?? [])
            image.Color = color;
    }

    public void SetOnClick(InvestmentWorkerDelegate? callback) => onClick = callback;

    public void OnClick() => onClick?.Invoke(this);

    public void AdjustForDialog()
    {
        Object.LocalPosition = dialogOffset;
        Object.LocalScale = dialogScale;
    }

    /// <summary>
    /// Undoes the placing for a dialog, which a figure from the pool may still have from its last
    /// use.
    /// </summary>
    public void Reset()
    {
        Object.AnchoredPosition = Vector2.Zero;
        Object.LocalScale = Vector2.One;
    }

    /// <summary>Keeps the number readable where the place is mirrored; a second time, it is as before.</summary>
    public void FlipLabelComponent() => TransformUtil.FlipTransformHorizontal(levelContainer, suppressDebugLog: true);

    /// <summary>Remembers how the figure stands by itself.</summary>
    void IAssetPoolable.AssetPoolAwake()
    {
        // Recorded only while the list is empty, so a later awake can't take a changed pose for
        // the first one.
        if (m_originalPoses.Count == 0 && workerIconContainer.Exists())
            SceneObjectUtil.IterateChildren(workerIconContainer, part => m_originalPoses.Add(new Pose(part)), recursive: true);
    }

    void IAssetPoolable.AssetPoolStart() { }

    void IAssetPoolable.AssetPoolRelease()
    {
        // Poses return before the figure is lent again; the button stays off until Populate, and a
        // tap can't reach the former borrower.
        m_originalPoses.ForEach(pose => pose.Restore());
        workerButton?.SetActive(false);
        onClick = null;
    }

    protected override void OnCreated()
    {
        // These events are static and hold on to the figure, so each one added here must be
        // removed in OnDestroyed. Release to the pool doesn't unsubscribe.
        WorkerManager.workerLevelUpEvent += OnWorkerModified;
        WorkerManager.workerCardModifiedEvent += OnWorkerModified;
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
    }

    protected override void OnDestroyed()
    {
        WorkerManager.workerLevelUpEvent -= OnWorkerModified;
        WorkerManager.workerCardModifiedEvent -= OnWorkerModified;
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
    }

    private void OnWorkerModified(string workerName, int amount)
    {
        if (workerName == workerConfig?.name)
            Refresh();
    }

    private void OnResourceAmountModified(string resourceName, double delta)
    {
        // The resource belongs to no single worker, so the figure refreshes whoever it shows, even
        // before Populate has set anyone.
        if (resourceName == ResourceName.WORKERS)
            Refresh();
    }

    /// <summary>
    /// Copies rotation, scale and active state when it is constructed; the position is not kept.
    /// </summary>
    private sealed class Pose(SceneObject part)
    {
        private readonly float m_rotation = part.LocalRotation;
        private readonly Vector2 m_scale = part.LocalScale;
        private readonly bool m_isActive = part.ActiveSelf;

        public void Restore()
        {
            // The part may have been destroyed since it was recorded.
            if (!part.Exists())
                return;
            part.LocalRotation = m_rotation;
            part.LocalScale = m_scale;
            part.SetActive(m_isActive);
        }
    }
}
