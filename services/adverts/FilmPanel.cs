using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Text;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;

namespace Moonforge.Services;

/// <summary>Shows a short film. It pays at its end; who leaves earlier is told first that there will be nothing.</summary>
public sealed class FilmPanel : ServicePanel
{
    /// <summary>In seconds.</summary>
    public const float Length = 15;

    private const int FilmCount = 5;

    /// <summary>Has a state for each film.</summary>
    public Animator? Projector;

    public Label? TitleText;
    public Label? RemainingText;
    public Slider? Progress;

    private float _time;
    private bool _isLeaving;
    private Action<bool> _onOver = null!;

    /// <param name="number">They come in turns.</param>
    /// <param name="onOver">Is told whether the film was seen to its end.</param>
    public static FilmPanel Open(int number, Action<bool> onOver)
    {
        var panel = Open<FilmPanel>();
        panel._onOver = onOver;
        var film = $"Film{number % FilmCount + 1}";
        panel.Projector!.Play(film);
        panel.TitleText!.Text = LocalizationManager.instance.GetText("FilmPanel_" + film);
        panel.ShowRemaining();
        return panel;
    }

    public override void OnCloseClick()
    {
        if (_isLeaving)
            Leave(() => _onOver(false));
        _isLeaving = true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _time += Clock.UnscaledDeltaTime;
        ShowRemaining();
        if (_time >= Length)
            Leave(() => _onOver(true));
    }

    private void ShowRemaining()
    {
        var texts = LocalizationManager.instance;
        Progress!.Value = _time / Length;
        RemainingText!.Text = _isLeaving
            ? texts.GetText("FilmPanel_CloseEarly")
            : texts.GetText("FilmPanel_Remaining", new Dictionary<string, string>
            {
                ["time"] = texts.FormatTime((int)Math.Ceiling(Length - _time)),
            });
    }
}
