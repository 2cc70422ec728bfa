namespace Moonforge.Services;

/// <summary>Keepers of other towns, for the leaderboards of somebody who plays alone.</summary>
internal static class Rivals
{
    public static IReadOnlyList<string> Names { get; } =
    [
        "Adda of the Pass", "Old Brannoc", "Cinder Lou", "Dunmoth", "Elsbet", "Farrow Pike", "Gilda Tern", "Halloran", "Inky Joss",
        "Jorun", "Kettle Sam", "Lisbet Frost", "Marrow", "Nib", "Orla Stone", "Petrik", "Quill", "Ruddock", "Sable Ann", "Tobias Wick",
        "Una Far", "Vesper", "Willa Gray", "Yarrow", "Zeb Cole", "Anselm", "Birdie Lamp", "Corvin", "Dotty Vane", "Emrys", "Fenwick",
        "Greta Sill", "Hob", "Isolde Marsh", "Jasper Low", "Kit Ember", "Lorcan", "Mabel Hook", "Ned of the Stair", "Oswin", "Pearl Dune",
        "Quince", "Rosalind", "Silas Mote", "Tamsel", "Ulric", "Vera Knot", "Wystan", "Ximen", "Young Hale", "Zora Flint", "Alder",
        "Bess Lantern", "Caspian", "Della Rime", "Edric", "Flora Gale", "Gannet", "Hester Moon", "Ivo",
    ];
}
