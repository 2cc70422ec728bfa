/*
 * Sends tappable figures along a randomly chosen path over the board, and pauses or resumes them
 * as views come and go. AddFlyoverDoobers uses the same timed steps as the flying rewards, but
 * moves each figure into flyoverDooberContainer, whose children are the only list of who is under
 * way. The view events end in PlayAllInteractableDooberMoveAnimations, which sets the pause of
 * each moveTween.
 */
using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>Those who carry offers across the board. They stand still while anything covers it.</summary>
public sealed partial class DooberPanel
{
    /// <summary>Lies below full screens.</summary>
    public SceneObject? flyoverDooberContainer;

    public List<FlyoverPath>? flyoverLocators;

    /// <summary>
    /// Searched anew at each use, so nothing has to be kept in step when a figure lands or is
    /// destroyed. Without a container it is empty.
    /// </summary>
    private IEnumerable<InteractableDoober> flyovers =>
        flyoverDooberContainer?.Children.Select(child => child.GetComponent<InteractableDoober>()).OfType<InteractableDoober>() ?? [];

    public void AddFlyoverDoobers(string dooberName, int amount, AdHocOfferConfig? offerConfig)
    {
        if (flyoverLocators is not { Count: > 0 } paths)
        {
            Log.Warning("Cannot add generic doobers; target transform is null.", this);
            return;
        }
        var path = paths[RandomSource.Range(0, paths.Count)];
        var prefab = PrefabManager.instance.GetPrefab(PrefabManager.instance.GetPrefabNameForCurrentGameMode(dooberName));
        StartSteps(AddDoobers(prefab?.GetComponent<InteractableDoober>(), dooberName, amount, path.end!, path.start, doober =>
        {
            // This runs before Fly, which works with positions in the parent, so the parent has to
            // change here. The casts hold because the prefab was passed as an InteractableDoober.
            doober.Object.SetParent(flyoverDooberContainer);
            ((InteractableDoober)doober).dooberName = dooberName;
            ((InteractableDoober)doober).offerConfig = offerConfig;
        }));
        OnViewChanged();
    }

    public void PlayAllInteractableDooberMoveAnimations(bool play)
    {
        foreach (var flyover in flyovers)
            flyover.moveTween?.IsPaused = !play;
    }

    public int GetNumInteractableDoobersOnScreen() => flyovers.Count();

    public void DismissAllInteractableDoobers()
    {
        foreach (var flyover in flyovers)
            flyover.Object.Destroy();
    }

    protected override void OnCreated()
    {
        // These events are static and would go on calling a destroyed panel, so each one added
        // here is taken off in OnDestroyed.
        ViewManager.onDialog += OnViewChanged;
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnViewChanged;
    }

    protected override void OnDestroyed()
    {
        ViewManager.onDialog -= OnViewChanged;
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnViewChanged;
    }

    private void OnScreenLoaded(BaseScreen screen) => PlayAllInteractableDooberMoveAnimations(false);

    /// <summary>
    /// Both have to be gone: if a dialog closes while a screen is still active, the flights stay
    /// paused.
    /// </summary>
    private void OnViewChanged() =>
        PlayAllInteractableDooberMoveAnimations(ViewManager.instance.activeDialog == null && ViewManager.instance.activeScreen == null);
}
