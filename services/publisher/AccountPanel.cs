using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Services;

/// <summary>
/// Says who is signed in, and signs in under a name or out. The keys are its own as long as it is open, or Escape would
/// reach the dialogs below.
/// </summary>
public sealed class AccountPanel : Component, IKeyTaker
{
    private const float SmallScale = 0.25f;
    private const float GrowTime = 0.15f;
    private const float FadeTime = 0.2f;

    /// <summary>Dims the game.</summary>
    public Image? Veil;

    public SceneObject? Panel;

    /// <summary>For who isn't signed in.</summary>
    public SceneObject? GuestPart;
    public TextField? NameField;
    public Button? SignInButton;

    /// <summary>For who is.</summary>
    public SceneObject? MemberPart;
    public Label? NameText;

    /// <summary>For who is about to sign out.</summary>
    public SceneObject? QuestionPart;

    private LocalPublisher _publisher = null!;

    public static AccountPanel Open(LocalPublisher publisher)
    {
        var panel = TemplateLibrary.Find(nameof(AccountPanel))!.Copy().GetComponent<AccountPanel>()!;
        panel.Object.Name = nameof(AccountPanel);
        panel.Show(publisher);
        return panel;
    }

    public void OnSignInClick() => Leave(() => _publisher.SignIn(NameField!.Text));

    public void OnSignOutClick() => AskToLeave(true);

    public void OnStayClick() => AskToLeave(false);

    public void OnLeaveClick() => Leave(() => _publisher.SignIn(null));

    public void OnCloseClick() => Leave(_publisher.ClosePanel);

    void IKeyTaker.OnKey(Key key)
    {
        if (key == Key.Escape)
            OnCloseClick();
    }

    protected override void OnUpdate() => Keyboard.Taker ??= this;

    protected override void OnDisabled()
    {
        if (Keyboard.Taker == this)
            Keyboard.Taker = null;
    }

    private void Show(LocalPublisher publisher)
    {
        _publisher = publisher;
        GuestPart!.SetActive(publisher.isGuest);
        MemberPart!.SetActive(!publisher.isGuest);
        QuestionPart!.SetActive(false);
        NameText!.Text = publisher.userName ?? "";

        NameField!.MaxLength = LocalPublisher.LongestName;
        NameField.Changed = name => SignInButton!.Interactable = LocalPublisher.IsName(name);
        NameField.Submitted = SignInButton!.Click;
        SignInButton.Interactable = false;
        if (publisher.isGuest)
            Keyboard.Taker = NameField;

        var dark = Veil!.Color;
        Veil.Color = dark.WithAlpha(0);
        Tween.Color(Veil, dark, FadeTime).InRealTime();
        Panel!.LocalScale = new Vector2(SmallScale);
        Tween.Scale(Panel, Vector2.One, GrowTime).InRealTime();
        AudioManager.instance.PlayEffect("UI_DialogShow");
    }

    private void AskToLeave(bool asks)
    {
        MemberPart!.SetActive(!asks);
        QuestionPart!.SetActive(asks);
    }

    /// <summary>First of all the panel goes: what it does may begin the game anew. The veil takes a moment longer.</summary>
    private void Leave(Action act)
    {
        var canvas = Object;
        Panel!.DestroyNow();
        Veil!.TakesPointers = false;
        Tween.CancelAll(Veil.Object);
        Tween.Color(Veil, Veil.Color.WithAlpha(0), FadeTime).InRealTime().OnDone(canvas.DestroyNow);
        DestroyNow();
        act();
    }
}
