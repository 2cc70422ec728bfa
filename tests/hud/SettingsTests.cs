/*
 * Checks the settings dialog and the choice of language in a started game. Switches are stored in
 * PlayerPrefsManager, and the tests compare the stored value with what the row shows. A new
 * language takes effect only after a question is accepted, which restarts the game. The waits of
 * 30 frames let dialogs open or close before the next tap.
 */
using Moonforge.Content;
using Moonforge.Engine.Input;
using Moonforge.Hud;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Hud;

public sealed class SettingsTests : StartedGameTest
{
    public SettingsTests() => StartGame();

    [Fact]
    public void A_tap_on_a_row_switches_and_is_remembered()
    {
        ViewManager.instance.StackDialog<SettingsDialog>()!.Populate();
        Frames(30);
        var music = ((SettingsDialog)Dialog!).GetCell(SettingsDialog.MUSIC)!;
        Assert.True(music.optionIconOn!.Object.ActiveSelf);

        // The stored flag says muted while the icon says on, so the two are opposites: a toggle
        // makes the flag true and hides the icon.
        music.OnToggleButtonClick();
        Assert.True(PlayerPrefsManager.instance.muteMusic);
        Assert.False(music.optionIconOn.Object.ActiveSelf);

        music.OnToggleButtonClick();
        Assert.False(PlayerPrefsManager.instance.muteMusic);

        // To ask what it means switches nothing.
        Player.Tap("SettingOptionCellLayout/InfoButton");
        Frames(30);
        Assert.Contains("SAVE POWER", Player.ReadTexts("DialogCanvas"));
        Assert.False(PlayerPrefsManager.instance.lowPowerMode);

        Player.Type(Key.Escape);
        Frames(30);
        Player.Tap("SettingsMoreCell(Clone)/ButtonText");
        Frames(30);
        Assert.IsNotType<SettingsDialog>(Dialog);
    }

    [Fact]
    public void Another_language_begins_the_game_anew_with_the_same_town()
    {
        User!.resources["Points"] = 77;
        var dialog = DialogHelper.DisplayLanguageSelectDialog()!;
        Frames(30);
        // The language in use is the one row that can't be pressed; Single also fails if there
        // were none or two.
        Assert.Equal("English", dialog.GetCells()!.Single(cell => !cell.button!.Interactable).GetId());

        dialog.OnLanguageSelectCellClick(dialog.GetCell("German"));
        Frames(30);
        Player.Tap("CancelButton");
        Frames(30);
        Assert.Equal("English", LanguageTable.currentLanguage);

        dialog.OnLanguageSelectCellClick(dialog.GetCell("German"));
        Frames(30);
        Player.Tap("AcceptButton");
        WaitForRestart();

        Assert.Equal("German", LanguageTable.currentLanguage);
        // The 77 was set only in memory, so the restart has to save the user and load it again.
        Assert.Equal(77, User!.resources["Points"]);
    }
}
