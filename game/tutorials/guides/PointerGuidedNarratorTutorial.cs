/*
 * Runs a spoken hint together with pointers laid on what is to be tapped. Initialize ends at once
 * if the goal is already met; otherwise it waits for CheckCanInitialize and starts KeepPointing
 * beside the narration of the base class. KeepPointing checks the goal and refreshes both pointers
 * at intervals until CheckIsFinished is true. Derived classes supply the conditions and targets by
 * overriding the virtual methods.
 */
using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>Says something, and points at what is to be done until it is done.</summary>
public abstract class PointerGuidedNarratorTutorial : NarratorTutorial
{
    private const double REFRESH_INTERVAL = 0.2;
    private const double INTERVAL = 0.1;

    /// <summary>Lies on what the player is to tap.</summary>
    public TutorialUIPointer? navPointer { get; private set; }

    /// <summary>A second one, for kinds that have a target for it.</summary>
    public SceneObject? buttonPointer { get; private set; }

    public override IEnumerator<Wait> Initialize()
    {
        if (CheckIsFinished())
        {
            OnFinished(track: false);
            yield break;
        }
        while (!CheckCanInitialize())
            yield return Wait.Seconds(INTERVAL);
        PreInitialize();
        // Starts first, but idles until the base class sets initialized, which happens after
        // config.delay. Pointers may therefore appear while the speech still waits for its dialog
        // to open.
        StartSteps(KeepPointing());
        yield return StartSteps(base.Initialize());
    }

    /// <summary>It ends when the thing is done, not when it was said.</summary>
    public override void OnNarratorDialogClose() { }

    /// <summary>
    /// With this default, Initialize would wait without end, so a derived class that relies on it
    /// has to return true at some time.
    /// </summary>
    public virtual bool CheckCanInitialize() => false;

    public virtual bool CheckIsFinished() => false;

    public virtual void PreInitialize() { }

    public virtual SceneObject? GetNavPointerTarget() => null;

    public virtual SceneObject? GetButtonPointerTarget() => null;

    public virtual void RefreshNavPointer()
    {
        // The pattern also matches a null config; in both cases a pointer that already exists is
        // left as it is.
        if (config is not { navPointerDisabled: false })
            return;
        if (GetNavPointerTarget() is not { } target || !target.ActiveInTree || IsPointedAt(target))
        {
            // Hidden rather than destroyed, so that PointAt can use the same pointer again when a
            // target comes back.
            if (navPointer.Exists())
                navPointer.SetActive(false);
            return;
        }
        if (!navPointer.Exists())
            navPointer = TutorialUIPointer.Create(TutorialManager.POINTER_TOP_DOWN_PREFAB_NAME, target);
        else
            navPointer.PointAt(target);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DestroyPointer(navPointer?.Object);
        DestroyPointer(buttonPointer);
    }

    protected static void DestroyPointer(SceneObject? pointer)
    {
        if (!pointer.Exists())
            return;
        pointer.SetActive(false);
        pointer.Destroy();
    }

    /// <summary>Whether another guide has its hand there.</summary>
    private bool IsPointedAt(SceneObject target) =>
        target.Children.Any(child => child.ActiveSelf && child.GetComponent<TutorialUIPointer>() is { } pointer && pointer != navPointer);

    private IEnumerator<Wait> KeepPointing()
    {
        while (true)
        {
            yield return Wait.RealSeconds(REFRESH_INTERVAL);
            if (!initialized || !GameManager.IsReady())
                continue;
            if (CheckIsFinished())
            {
                OnFinished(track: true);
                yield break;
            }
            RefreshNavPointer();
            RefreshButtonPointer();
        }
    }

    private void RefreshButtonPointer()
    {
        if (GetButtonPointerTarget() is not { } target)
        {
            // Unlike navPointer, this one is destroyed when its target goes, and a new one is
            // created for the next target.
            DestroyPointer(buttonPointer);
            buttonPointer = null;
            return;
        }
        if (!buttonPointer.Exists())
            buttonPointer = TutorialUIPointer.Create(config!.buttonPointerPrefabName!, target)?.Object;
        if (!buttonPointer.Exists())
            return;
        // Repeated on each refresh, so the pointer follows a changed target. Offset and scale are
        // relative to the parent and have to be set after it.
        buttonPointer.SetParent(target);
        buttonPointer.LocalPosition = new(config!.buttonPointerOffset.X, config.buttonPointerOffset.Y);
        buttonPointer.LocalScale = new(config.buttonPointerScale.X, config.buttonPointerScale.Y);
        buttonPointer.SetActive(true);
    }
}
