namespace Moonforge.Tutorials;

public static class NarratorName
{
    public const string ASCENSION_AMBREL = "ascension_Ambrel";
    public const string ASCENSION_OSMER = "ascension_Osmer";
    public const string AMBREL = "Ambrel";
    public const string DORVAN = "Dorvan";
    public const string RULFIN = "Rulfin";
    public const string OSMER = "Osmer";
    public const string TAVIK = "Tavik";
    public const string GUSKO = "Gusko";
    public const string WENDREL = "Wendrel";
    public const string BAILIFF = "Bailiff";
    public const string PROSPECTOR = "Prospector";
}
