using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>Everything that is seldom needed, as a full screen.</summary>
public sealed class MoreScreen : BaseScreen
{
    public int maxButtonsPerRow = 4;
    public MoreButtonsCellLayout? moreButtonsCellLayout;

    public override IEnumerator<Wait> Populate()
    {
        MoreButtons.Populate(
            moreButtonsCellLayout,
            [MoreButtons.INBOX_BUTTON, MoreButtons.SETTINGS_BUTTON, MoreButtons.QPANEL_BUTTON, MoreButtons.LANGUAGE_BUTTON, MoreButtons.SAVE_BUTTON],
            maxButtonsPerRow,
            OnMoreButtonClick);
        yield return Wait.NextFrame;
    }

    public void OnMoreButtonClick(SettingsMoreCell moreButton)
    {
        var name = moreButton.data?.name;
        if (name == MoreButtons.SETTINGS_BUTTON)
            ViewManager.instance.StackDialog<SettingsDialog>(hideCurrentDialog: true)?.Populate(nameof(MoreScreen));
        else
            MoreButtons.Press(moreButton);
        if (name == MoreButtons.QPANEL_BUTTON)
            OnCloseButtonClick();
    }

    public void OnCloseButtonClick() => ViewManager.instance.UnloadActiveScreen();
}
