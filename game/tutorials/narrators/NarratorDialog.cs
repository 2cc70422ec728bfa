using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Input;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>
/// Somebody says a few lines at the lower edge. A tap anywhere leads on, and does besides what it would have done
/// without the speech.
/// </summary>
public sealed partial class NarratorDialog : BaseDialog
{
    private const float DISMISS_DELAY = 1;
    private const float DISPLAY_MESSAGE_DELAY = 0.3f;
    private const float LEAVE_TIME = 0.15f;
    private const string PAUSE = "Pause";

    public NarratorPanel? narratorPanel;
    public SceneObject? messageBackground;
    public SceneObject? messageContainer;

    /// <summary>Dims what lies behind the words.</summary>
    public SceneObject? shade;
    public Label? messageText;
    public Label? continueText;

    /// <summary>How much higher the words stand while there is a menu below them.</summary>
    public float roomForMenu = 170;

    /// <summary>How much higher the speaker stands while that menu is open.</summary>
    public float roomForOpenMenu = 640;

    private readonly Queue<(string Message, NarratorPanel.Options? Speaker)> m_queue = [];
    private double m_clickTime;
    private bool m_allowClick;
    private bool m_alignRight;
    private bool m_hasAppeared;
    private float m_room;

    public Options? options { get; private set; }

    public override bool isSpeech => true;

    /// <summary>How much of the board's foot can't be seen.</summary>
    public float coveredHeight => (narratorPanel?.Object.Height ?? 0) + m_room;

    /// <summary>Shows one message.</summary>
    public void Populate(Options? options)
    {
        this.options = options;
        if (options == null)
            return;
        if (options.flipNarrator)
            Flip();
        narratorPanel?.ShowNarrator(options.narratorOptions);
        messageText?.Text = options.message ?? "";
        continueText?.Text = "";
        MakeRoom();
        if (options.pauseGame && !TimeScaleManager.instance.HasTimeScale(PAUSE))
            TimeScaleManager.instance.TryAddTimeScale(PAUSE, 0);
        if (options.tween)
            ScaleIn();
        m_allowClick = false;
        m_clickTime = Clock.RealTime + (options.tween ? DISPLAY_MESSAGE_DELAY : 0) + (options.dismissDelay ? DISMISS_DELAY : 0);
        if (!m_hasAppeared)
            PlayVoice();
        m_hasAppeared = true;
    }

    /// <summary>One more message, for later.</summary>
    public void Queue(string message, NarratorPanel.Options? narratorOptions) => m_queue.Enqueue((message, narratorOptions));

    public bool IsEmpty() => m_queue.Count == 0;

    public void OnClick()
    {
        if (!m_allowClick || isClosing)
            return;
        AudioManager.instance.PlayEffect("UI_Next");
        options?.tutorial?.CompleteCurrentStep();
        // What the tutorial says next may have taken this one's place.
        if (isClosing)
            return;
        if (m_queue.TryDequeue(out var next))
        {
            ShowNext(next.Message, next.Speaker);
            return;
        }
        options?.onCloseCallback.Raise();
        Close();
    }

    protected override void OnEnabled()
    {
        // A dialog was open meanwhile, and the figure has begun anew.
        if (narratorPanel is { narrator: not null })
            narratorPanel.PlayNarrator();
    }

    /// <summary>The tap that opens a dialog leads on, too.</summary>
    protected override void OnDisabled()
    {
        if (Pointer.WasTap)
            OnClick();
    }

    protected override void OnUpdate()
    {
        if (!m_allowClick && Clock.RealTime >= m_clickTime)
        {
            m_allowClick = true;
            continueText?.Text = LocalizationManager.instance.GetText("TapToContinue");
        }
        MakeRoom();
        if (Pointer.WasTap)
            OnClick();
    }

    protected override void OnDestroyed()
    {
        if (!GameManager.quitting && TimeScaleManager.exists && TimeScaleManager.instance.HasTimeScale(PAUSE))
            TimeScaleManager.instance.TryRemoveTimeScale(PAUSE);
    }

    /// <summary>Goes down the way that speakers come up.</summary>
    protected override void BeginClosing(bool skipTween)
    {
        if (skipTween || !narratorPanel.Exists())
        {
            CloseNow();
            return;
        }
        var panel = narratorPanel.Object;
        Tween.MoveAnchored(panel, panel.AnchoredPosition - new Vector2(0, panel.Height), LEAVE_TIME)
            .Ease(Easing.InQuad).InRealTime().OnDone(CloseNow);
    }

    private void ShowNext(string message, NarratorPanel.Options? speaker)
    {
        var isOther = speaker != null && options!.narratorOptions != null && speaker.narratorName != options.narratorOptions.narratorName;
        (options!.message, options.narratorOptions, options.flipNarrator) = (message, speaker, isOther);
        Populate(options);
        if (isOther)
            PlayVoice();
    }

    private void PlayVoice()
    {
        if (narratorPanel?.options is { } speaker)
            NarratorVoice.Play(this, $"Narrator_{speaker.narratorName}_{speaker.narratorState}");
    }

    /// <summary>Who answers stands on the other side. What can be read is mirrored back.</summary>
    private void Flip()
    {
        m_alignRight = !m_alignRight;
        foreach (var part in new[] { narratorPanel?.Object, messageText?.Object, continueText?.Object, narratorPanel?.narratorNameContainer })
            part?.LocalScale *= new Vector2(-1, 1);
        messageBackground?.LocalScale *= new Vector2(-1, 1);
    }

    /// <summary>What there is to tap below the speaker comes and goes with what the player does.</summary>
    private void MakeRoom()
    {
        var views = ViewManager.instance;
        var menu = views.activeDialog == null && views.GetGameboardPanel()?.bottomHUDPanel is { Object.ActiveInTree: true } bottom
            ? bottom.bottomPanelInstance
            : null;
        var isOpen = menu?.IsOpen() == true;
        var height = isOpen ? roomForOpenMenu : options?.tutorial?.speakerHeight ?? 0;
        if (!isClosing)
            narratorPanel?.Object.AnchoredPosition = new Vector2(0, height);
        var room = menu != null && !isOpen ? roomForMenu : 0;
        messageContainer?.AnchoredPosition += new Vector2(0, room - m_room);
        m_room = room;
        shade?.SetActive(menu == null && height == 0);
    }

    /// <summary>The bubble's ground lies in the container, and grows with it.</summary>
    private void ScaleIn()
    {
        messageContainer?.LocalScale = Vector2.Zero;
        Tween.Value(Object, 0, 1, DISPLAY_MESSAGE_DELAY, scale => messageContainer?.LocalScale = new Vector2(scale))
            .Ease(Easing.OutExpo).InRealTime();
    }
}
