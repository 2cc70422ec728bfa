using Moonforge.Engine.Text;

namespace Moonforge.Services;

/// <summary>Stands in for a page of the game's own that nobody has made yet.</summary>
public sealed class PagePanel : ServicePanel
{
    public Label? AddressText;

    public static void Open(string address) => Open<PagePanel>().AddressText!.Text = address;

    public override void OnCloseClick() => Leave(() => { });
}
