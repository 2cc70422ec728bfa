using Moonforge.Core;

namespace Moonforge.Tests.Data;

public sealed class DataWalkTests
{
    [Fact]
    public void Marked_names_are_found_with_their_places()
    {
        var walk = new DataWalk();

        walk.Visit("Shelf.json", new Shelf
        {
            title = "Top",
            items = { ["a"] = new Shelf { tags = ["x", "y"] } },
            files = { [DayOfWeek.Monday] = "z" },
            books = [new Book { name = "Moths" }],
        });

        Assert.Equal(
            [
                "Shelf.json.GetLabel: Label_Top",
                "Shelf.json.title: Title_Top",
                "Shelf.json.items[a].tags: x",
                "Shelf.json.items[a].tags: y",
                "Shelf.json.files: shelves/z",
                "Shelf.json.books: Moths_Cover",
                "Shelf.json.books[Moths]: Book_Moths",
            ],
            walk.Names.Select(entry => $"{entry.Place}: {entry.Name}"));
        Assert.Equal(2, walk.All(typeof(Shelf)).Count());
    }

    private sealed class Shelf
    {
        [TextKey("Title_")]
        public string? title;

        [NameOf<Shelf>]
        public List<string>? tags;

        public Dictionary<string, Shelf> items = [];

        [ConfigFile("shelves")]
        public Dictionary<DayOfWeek, string> files = [];

        [SpriteKey(suffix: "_Cover")]
        public List<Book> books = [];

        [TextKey("Label_")]
        public string? GetLabel() => title;
    }

    [TextKey("Book_")]
    private sealed class Book
    {
        public string? name;
    }
}
