using Moonforge.Content;
using Moonforge.Engine.Text;

namespace Moonforge.Services;

/// <summary>Stands in for a page of the game's own: says in a sentence what is to be known, or that nobody has made it yet.</summary>
public sealed class PagePanel : ServicePanel
{
    public Label? MessageText;
    public Label? AddressText;

    public static void Open(Uri page)
    {
        var panel = Open<PagePanel>();
        var texts = LocalizationManager.instance;
        var key = "Page_" + page.AbsolutePath.Trim('/');
        var isWritten = texts.HasText(key);
        panel.MessageText!.Text = texts.GetText(isWritten ? key : "Page_Message");
        panel.AddressText!.Text = page.OriginalString;
        panel.AddressText.Object.SetActive(!isWritten);
    }

    public override void OnCloseClick() => Leave(() => { });
}
