using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Animation;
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

    public SceneObject? Panel;

    /// <summary>For who isn't signed in.</summary>
    public SceneObject? GuestPart;
    public TextField? NameField;
    public Button? SignInButton;

    /// <summary>For who is.</summary>
    public SceneObject? MemberPart;
    public Label? NameText;

    private LocalPublisher _publisher = null!;

    public static AccountPanel Open(LocalPublisher publisher)
    {
        var panel = TemplateLibrary.Find(nameof(AccountPanel))!.Copy().GetComponent<AccountPanel>()!;
        panel.Object.Name = nameof(AccountPanel);
        panel.Show(publisher);
        return panel;
    }

    public void OnSignInClick() => Leave(() => _publisher.SignIn(NameField!.Text));

    public void OnSignOutClick() => Leave(() => _publisher.SignIn(null));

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
        NameText!.Text = publisher.userName ?? "";

        NameField!.MaxLength = LocalPublisher.LongestName;
        NameField.Changed = name => SignInButton!.Interactable = LocalPublisher.IsName(name);
        NameField.Submitted = SignInButton!.Click;
        SignInButton.Interactable = false;
        if (publisher.isGuest)
            Keyboard.Taker = NameField;

        Panel!.LocalScale = new Vector2(SmallScale);
        Tween.Scale(Panel, Vector2.One, GrowTime).InRealTime();
        AudioManager.instance.PlayEffect("UI_DialogShow");
    }

    /// <summary>First of all the panel goes: what it does may begin the game anew.</summary>
    private void Leave(Action act)
    {
        Object.DestroyNow();
        act();
    }
}
