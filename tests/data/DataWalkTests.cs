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
        });

        Assert.Equal(
            ["Shelf.json.title: Title_Top", "Shelf.json.items[a].tags: x", "Shelf.json.items[a].tags: y"],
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
    }
}
