using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Services;

/// <summary>Says who is signed in, and signs in under a name or out.</summary>
public sealed class AccountPanel : ServicePanel
{
    /// <summary>For who isn't signed in.</summary>
    public SceneObject? GuestPart;
    public TextField? NameField;
    public Button? SignInButton;

    /// <summary>For who is.</summary>
    public SceneObject? MemberPart;
    public Label? NameText;
    public Button? SignOutButton;

    /// <summary>For who is about to sign out.</summary>
    public SceneObject? QuestionPart;

    private const double WelcomeTime = 1.5;

    private LocalPublisher _publisher = null!;
    private string? _newName;

    public static AccountPanel Open(LocalPublisher publisher)
    {
        var panel = Open<AccountPanel>();
        panel.Populate(publisher);
        return panel;
    }

    public void OnSignInClick()
    {
        _newName = NameField!.Text;
        StartSteps(Welcome(_newName.Trim()));
    }

    public void OnSignOutClick() => AskToLeave(true);

    public void OnStayClick() => AskToLeave(false);

    public void OnLeaveClick() => Leave(() => _publisher.SignIn(null));

    public override void OnCloseClick() => Leave(_newName == null ? _publisher.ClosePanel : () => _publisher.SignIn(_newName));

    private void Populate(LocalPublisher publisher)
    {
        _publisher = publisher;
        GuestPart!.SetActive(publisher.isGuest);
        MemberPart!.SetActive(!publisher.isGuest);
        QuestionPart!.SetActive(false);
        NameText!.Text = publisher.userName ?? "";

        NameField!.MaxLength = LocalPublisher.LongestName;
        NameField.Changed = name => SignInButton!.Interactable = LocalPublisher.IsName(name);
        NameField.Submitted = SignInButton!.Click;
        NameField.Cancelled = OnCloseClick;
        SignInButton.Interactable = false;
        if (publisher.isGuest)
            Keyboard.Taker = NameField;
    }

    /// <summary>Says under which name the town is kept, before it may begin anew with the town of that name.</summary>
    private IEnumerator<Wait> Welcome(string name)
    {
        NameText!.Text = name;
        SignOutButton!.Object.SetActive(false);
        GuestPart!.SetActive(false);
        MemberPart!.SetActive(true);
        yield return Wait.RealSeconds(WelcomeTime);
        OnCloseClick();
    }

    private void AskToLeave(bool asks)
    {
        MemberPart!.SetActive(!asks);
        QuestionPart!.SetActive(asks);
    }
}
