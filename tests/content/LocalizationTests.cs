/*
 * Checks how texts, numbers and durations are written in the language that the player chose. Start
 * stores the language, gives the shared LocalizationManager the table below and runs its
 * Initialize steps; the tests then ask it, or StringUtil and TimeUtil, which take their separators
 * and unit words from the same table. Because the language lives in the device store and
 * LanguageTable is shared, the constructor renews both before each test.
 */
using System.Text;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Content;

public class LocalizationTests : SceneTest
{
    /// <summary>
    /// The first row names the languages, and English comes first, so it is the one to fall back
    /// to. Fields left empty under German test that fallback. The separators are quoted where they
    /// are commas, and the suffixes for thousands, millions and so on are split at "|"; the space
    /// in " Mio" belongs to the suffix.
    /// </summary>
    private const string Table = """
        Key,English,German
        Hello,Hello {{name}},Hallo {{name}}
        OnlyEnglish,Tea,
        Recipe,[[OnlyEnglish]] with [[ResourceName_Points]],
        ResourceName_Points,Lumen,Lumen
        Circle,[[ResourceDescription_Points]],
        ResourceDescription_Points,a [[ResourceDescription_Points]] b,
        DecimalSeparator,.,","
        ThousandsSeparator,",",.
        ThousandsSuffixes,K|M|B|T,K| Mio| Mrd| Bio
        Phrase_Day,day,Tag
        Phrase_Days,days,Tage
        Phrase_Hour,hour,Stunde
        Phrase_Hours,hours,Stunden
        Phrase_Minute,minute,Minute
        Phrase_Minutes,minutes,Minuten
        Phrase_Second,second,Sekunde
        Phrase_Seconds,seconds,Sekunden
        FormatTimeRemaining_D,d,T
        FormatTimeRemaining_H,h,h
        FormatTimeRemaining_M,m,m
        FormatTimeRemaining_S,s,s
        """;

    public LocalizationTests()
    {
        PlayerPrefsHelper.store = new MemoryDeviceStore();
        LanguageTable.Reset();
    }

    [Fact]
    public void Texts_come_in_the_chosen_language_and_fall_back_to_the_first()
    {
        var texts = Start("German");
        Assert.Equal("Hallo Nell", texts.GetText("Hello", new Dictionary<string, string> { ["name"] = "Nell" }));
        Assert.Equal("Tea", texts.GetText("OnlyEnglish"));
        Assert.Equal("<Nothing>", texts.GetText("Nothing"));
        // Recipe has no German text, so the English one is used, and its references are then
        // looked up in turn: OnlyEnglish gives Tea and ResourceName_Points gives Lumen.
        Assert.Equal("Tea with Lumen", texts.GetText("Recipe"));
        Assert.Equal("German", PlayerPrefsHelper.GetString("Language"));
    }

    /// <summary>
    /// 1,234,567 is 1.234567 million and is cut to 1.234; rounding would give 1.235. German swaps
    /// point and comma and adds its own suffix.
    /// </summary>
    [Theory]
    [InlineData("English", "12,345", "1.234M", "1,234.5")]
    [InlineData("German", "12.345", "1,234 Mio", "1.234,5")]
    public void Numbers_are_written_as_the_language_does(string language, string amount, string large, string precise)
    {
        Start(language);
        Assert.Equal(amount, StringUtil.FormatInt(12345));
        Assert.Equal(large, StringUtil.Abbreviate(1234567));
        Assert.Equal(precise, StringUtil.FormatDouble(1234.5));
    }

    [Fact]
    public void References_that_lead_back_to_themselves_end_with_one_warning()
    {
        var texts = Start("English");
        // Circle leads to ResourceDescription_Points, which contains itself. The inner reference
        // becomes nothing, so the two spaces around it remain.
        Assert.Equal("a  b", texts.GetText("Circle"));
        Assert.Single(Complaints, "Text references lead back to ResourceDescription_Points.");
    }

    [Fact]
    public void A_language_that_the_table_lacks_shows_the_first()
    {
        var texts = Start("Klingon");
        Assert.Equal("Tea", texts.GetText("OnlyEnglish"));
        Assert.Contains("Language not found: Klingon", Complaints);
    }

    /// <summary>
    /// The unit limit counts units that are shown: 86,700 seconds are 1 day, 0 hours and 5 minutes,
    /// and with a limit of 2 the empty hours are skipped. int.MinValue sets no limit, and then
    /// rounding up changes nothing. Rounding can carry into the next unit: 3,580 seconds are 59m
    /// 40s, which become 60 minutes and so "1h".
    /// </summary>
    [Theory]
    [InlineData(0, "0s")]
    [InlineData(3661, "1h 1m 1s")]
    [InlineData(-65, "-1m 5s")]
    [InlineData(90061, "1d 1h", 2)]
    [InlineData(90000, "25h", int.MinValue, false)]
    [InlineData(86700, "1 day 5 minutes", 2, true, false)]
    [InlineData(9600, "3h", 1, true, true, true)]
    [InlineData(285, "5m", 1, true, true, true)]
    [InlineData(133200, "2d", 1, true, true, true)]
    [InlineData(3580, "1h", 1, true, true, true)]
    [InlineData(90061, "1d 1h 1m 1s", int.MinValue, true, true, true)]
    public void Durations(
        int seconds, string expected, int units = int.MinValue, bool days = true, bool abbreviate = true, bool roundUp = false) =>
        Assert.Equal(expected, Start("English").FormatTime(seconds, units, days, abbreviate, roundUp));

    [Fact]
    public void Short_durations_have_one_unit_and_days_only_from_five_on()
    {
        var texts = Start("English");
        // Four days are still told as 96 hours; at five days the unit changes.
        Assert.Equal("96h", texts.FormatTimeAbbrevated(4 * 86400));
        Assert.Equal("5d", texts.FormatTimeAbbrevated(5 * 86400));
    }

    [Fact]
    public void A_downloaded_table_brings_its_own_words_for_durations()
    {
        var texts = Start("English");
        // Loads a second table over the first after the start. Unit words remembered from the
        // first table would show here as "2h", and TimeUtil has to follow as well.
        texts.LoadCSV(MakeTable(Table.Replace("FormatTimeRemaining_H,h", "FormatTimeRemaining_H,hrs")));
        Assert.Equal("2hrs", texts.FormatTime(7200));
        Assert.Equal("02hrs", TimeUtil.FormatCalendarRemaining(7200));
    }

    private static TextAsset MakeTable(string text) => new("Localization", Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// The language must be stored and the table set before Initialize runs, since its steps use
    /// both.
    /// </summary>
    private static LocalizationManager Start(string language)
    {
        PlayerPrefsHelper.SetString("Language", language);
        var texts = LocalizationManager.instance;
        texts.m_localizationCSV = MakeTable(Table);
        texts.StartSteps(texts.Initialize());
        return texts;
    }
}
