using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>The player's house and yard. A tap on a place brings up everything that can stand there.</summary>
public sealed partial class HomebaseScreen : BaseScreen
{
    private const float FADE_TIME = 0.33f;

    public HomebaseTopPanel? homebaseTopPanel;
    public HomebaseWidget? homebaseWidget;
    public Animator? topPanel;
    public Animator? widget;
    public Animator? share;
    public Animator? cat;

    /// <summary>Takes the taps beside the places.</summary>
    public SceneObject? clickBackGround;

    /// <summary>Hides the yard until it is ready.</summary>
    public Image? fadeImage;

    /// <summary>Where the guide points when it means the picture to share.</summary>
    public SceneObject? tutorialPointerTarget;

    /// <summary>The player is choosing something for a place.</summary>
    public bool isWidgetOpen { get; private set; }

    public override IEnumerator<Wait> Populate()
    {
        homebaseTopPanel?.Populate();
        homebaseTopPanel?.SetActive(false);
        HideUI();
        ViewManager.instance.GetGameboardPanel()?.bottomHUDPanel?.SetShadeHidden(true);
        m_homebaseSlots.ForEach(slot => slot.Initialize(this));
        RefreshSlots();
        fadeImage?.Color = fadeImage.Color.WithAlpha(1);
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Unpopulate()
    {
        // A finger may still leave one of the places, and take the panels away once more.
        yield return Wait.NextFrame;
        SetBoardPanels(top: true, bottom: true);
        ViewManager.instance.GetGameboardPanel()?.bottomHUDPanel?.SetShadeHidden(false);
    }

    /// <summary>Lets the yard be seen. Call it whenever the screen has come into view.</summary>
    public void Refresh() =>
        Tween.Value(Object, 1, 0, FADE_TIME, alpha => fadeImage?.Color = fadeImage.Color.WithAlpha(alpha)).InRealTime();

    public void OpenWidget(string slotId)
    {
        isWidgetOpen = true;
        RefreshSlots();
        homebaseWidget?.Object.SetActive(true);
        ShowUI();
        homebaseWidget?.PopulateItemsOnWidget(slotId);
        m_homebaseSlots.ForEach(slot => slot.SetMarked(slot.slotId == slotId));
        ScrollBackground(slotId);
    }

    public void CloseWidget()
    {
        if (!isWidgetOpen)
            return;
        isWidgetOpen = false;
        m_homebaseSlots.ForEach(slot => slot.SetMarked(false));
        RefreshSlots();
        homebaseWidget?.CloseWidget();
        HideUI();
        ScrollTo(0);
    }

    public override bool TryGoBack()
    {
        var wasOpen = isWidgetOpen;
        CloseWidget();
        return wasOpen;
    }

    public void ShowUI()
    {
        SetBoardPanels(top: false, bottom: false);
        homebaseTopPanel?.SetActive(true);
        homebaseTopPanel?.RefreshPoints();
        topPanel?.Play("HB_topHud_animIn");
        widget?.Play("HB_anim_In");
        share?.Play("Share_in");
    }

    /// <summary>Nothing is in the way of the yard but the buttons that lead on.</summary>
    public void HideUI()
    {
        SetBoardPanels(top: false, bottom: true);
        topPanel?.Play("HB_topHud_animOut");
        widget?.Play("HB_anim_out");
        share?.Play("Share_out");
    }

    public void OnCatClick()
    {
        cat?.SetTrigger("Purr");
        AudioManager.instance.PlayEffect("Home_Cat");
    }

    protected override void OnCreated()
    {
        homebaseWidget?.Object.SetActive(false);
        m_homebaseSlots = slotsContainer?.GetComponentsBelow<HomebaseSlot>()
            .FindAll(slot => HomebaseManager.instance.GetSlotConfig(slot.slotId) != null) ?? [];
    }

    /// <summary>The yard has counters of its own, and what there is to choose from needs the place of the menu.</summary>
    private static void SetBoardPanels(bool top, bool bottom)
    {
        ViewManager.instance.GetGameboardPanel()?.SetTopHUDActive(top);
        ViewManager.instance.GetGameboardPanel()?.SetBottomHUDActive(bottom);
    }
}
