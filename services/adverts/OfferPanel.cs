using Moonforge.Engine.UI;

namespace Moonforge.Services;

/// <summary>Neighbours who could use a hand. Each pays once a day.</summary>
public sealed class OfferPanel : ServicePanel
{
    /// <summary>Named after the favours.</summary>
    public List<Button> Favours = [];

    private FavourBook _book = null!;
    private Action _onClosed = null!;

    public static OfferPanel Open(FavourBook book, Action onClosed)
    {
        var panel = Open<OfferPanel>();
        panel._book = book;
        panel._onClosed = onClosed;
        panel.Refresh();
        return panel;
    }

    public void OnFavourClick(string favour)
    {
        _book.Do(favour);
        Refresh();
    }

    public override void OnCloseClick() => Leave(_onClosed);

    private void Refresh() => Favours.ForEach(favour => favour.Interactable = !_book.IsDone(favour.Object.Name));
}
