using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Tutorials;

/// <summary>Who speaks over the board is in nobody's way.</summary>
public sealed class SpeechTests : StartedGameTest
{
    private int m_closed;

    [Fact]
    public void A_tap_leads_on_and_does_what_it_would_have_done()
    {
        StartGame();
        Frames(60);
        var speech = Speak(CommonNarrator.RULFIN_HAPPY, CommonNarrator.RULFIN_SAD, CommonNarrator.TAVIK_HAPPY);
        Assert.Null(Dialog);
        Tap("GeneratorLocator1/PurchaseButton");
        // It was too early to have read anything.
        Assert.Equal((1, "1"), (User!.investments["LanternStall"].level, speech.messageText!.Text));
        ViewManager.instance.CloseAllDialogs();
        speech = Speak(CommonNarrator.RULFIN_HAPPY, CommonNarrator.RULFIN_SAD, CommonNarrator.TAVIK_HAPPY);
        Frames(90);

        var figure = speech.narratorPanel!.narrator;
        Tap("GeneratorLocator1/PurchaseButton");
        Assert.Equal((2, "2"), (User.investments["LanternStall"].level, speech.messageText!.Text));
        Assert.Equal((figure, 1), (speech.narratorPanel.narrator, speech.narratorPanel.Object.LocalScale.X));
        Frames(90);
        Tap("ScrollRect");
        Assert.Equal(("3", "Tavik", -1), (speech.messageText.Text, speech.narratorPanel.narratorNameText!.Text, speech.narratorPanel.Object.LocalScale.X));
        Frames(90);
        Player.Drag("ScrollRect", new(0, 100));
        Assert.Equal(0, m_closed);
        Tap("ScrollRect");
        Frames(30);
        Assert.Equal((1, false), (m_closed, speech.Exists()));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Speech_waits_while_a_dialog_is_open_and_speaks_over_one_that_was_there()
    {
        StartGame();
        var speech = Speak(CommonNarrator.RULFIN_HAPPY);
        Frames(30);
        Player.Type(Key.Escape);
        Frames(30);
        Assert.Equal((true, null), (speech.Object.ActiveInTree, Dialog));
        var dialog = DialogHelper.DisplayAlertDialog("ConnectionError")!;
        Frames(30);
        Assert.Equal((false, dialog), (speech.Object.ActiveInTree, Dialog));
        dialog.Close();
        Frames(30);
        Assert.True(speech.Object.ActiveInTree);
        Assert.Null(ViewManager.instance.canvasPanel!.canvasCamera!.Target);

        dialog = DialogHelper.DisplayAlertDialog("ConnectionError")!;
        var other = Speak(CommonNarrator.OSMER_SAD);
        Frames(30);
        Assert.False(speech.Exists());
        Assert.True(other.Object.ActiveInTree && dialog.Object.ActiveInTree);
        Player.Type(Key.Escape);
        Frames(30);
        Assert.Null(Dialog);
        Assert.Equal(other, ViewManager.instance.speech);
    }

    private NarratorDialog Speak(params NarratorPanel.Options[] speakers)
    {
        var speech = DialogHelper.DisplayNarratorDialog(new()
        {
            message = "1",
            narratorOptions = speakers[0],
            onCloseCallback = () => m_closed++,
        })!;
        for (var i = 1; i < speakers.Length; i++)
            speech.Queue((i + 1).ToString(), speakers[i]);
        return speech;
    }

    private void Tap(string path)
    {
        Player.Tap(path);
        Frames(1);
    }
}
