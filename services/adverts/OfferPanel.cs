using Moonforge.Engine.UI;

namespace Moonforge.Services;

/// <summary>Neighbours who could use a hand. Each pays once a day.</summary>
public sealed class OfferPanel : AdPanel
{
    /// <summary>Named after the favours.</summary>
    public List<Button> Favours = [];

    private FavourBook _book = null!;

    public static OfferPanel Open(FavourBook book, Action onClosed)
    {
        var panel = Open<OfferPanel>(onClosed);
        panel._book = book;
        panel.Refresh();
        return panel;
    }

    public void OnFavourClick(string favour)
    {
        _book.Do(favour);
        Refresh();
    }

    public override void OnCloseClick() => Close();

    private void Refresh() => Favours.ForEach(favour => favour.Interactable = !_book.IsDone(favour.Object.Name));
}
