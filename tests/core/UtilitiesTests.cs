using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;
using Moonforge.Workers;

namespace Moonforge.Tests.Core;

public class UtilitiesTests : SceneTest
{
    [Theory]
    [InlineData(2.5, 2)]
    [InlineData(3.5, 4)]
    [InlineData(3e9, int.MaxValue)]
    [InlineData(-3e9, int.MinValue)]
    [InlineData(double.NaN, int.MinValue)]
    public void Narrowing_never_fails(double value, int expected)
    {
        Assert.Equal(expected, ConvertUtil.ToInt32(value));
        Assert.Equal(Math.Abs(value) < 1e9 ? 0 : 1, Complaints.Count());
    }

    [Theory]
    [InlineData("1.2", "1.2.5", true)]
    [InlineData("1.2.1", "1.2", false)]
    [InlineData("1.10", "1.9", false)]
    [InlineData("2.0", "10.0", true)]
    [InlineData(null, "1.0", true)]
    [InlineData("soon", "1.0", true)]
    public void Versions(string? required, string actual, bool meets) =>
        Assert.Equal(meets, VersionUtil.MeetsOrExceedsVersion(required, actual));

    [Fact]
    public void Comparisons_know_only_their_words()
    {
        Assert.True(ComparisonUtil.Compare(2.0, 2.0, "ge"));
        Assert.False(ComparisonUtil.Compare(2, 3, "GT"));
        Assert.True(ComparisonUtil.Compare(WorkerRarity.Epic, WorkerRarity.Rare, "gt"));
        Assert.False(ComparisonUtil.Compare(WorkerGender.Female, WorkerGender.Male, "gt"));
        Assert.False(ComparisonUtil.Compare(WorkerGender.None, WorkerGender.Male, "ne"));
        Assert.Equal(["Unsupported comparison type GT", "Unsupported comparison type gt", "Value 1 is None."], Complaints);
    }

    [Fact]
    public void Remainders()
    {
        Assert.Equal(1.0, NumberPrecisionUtil.Mod(-7.0, 3.0));
        Assert.Equal(-7f, NumberPrecisionUtil.Mod(-7f, 3f));
        Assert.Equal(-2f, NumberPrecisionUtil.Mod(7f, -3f));
        Assert.Equal(double.MinValue, NumberPrecisionUtil.Mod(1.0, 0.0));
    }

    [Theory]
    [InlineData("Rare", WorkerRarity.Rare, 0)]
    [InlineData("3", WorkerRarity.Epic, 0)]
    [InlineData("rare", WorkerRarity.None, 1)]
    [InlineData("", WorkerRarity.None, 0)]
    public void Members_are_known_by_name(string text, WorkerRarity expected, int complaints)
    {
        Assert.Equal(expected, EnumUtil.Parse<WorkerRarity>(text));
        Assert.Equal(complaints, Complaints.Count());
    }

    [Fact]
    public void Fields_and_properties_by_name()
    {
        var config = new TimeConfig();
        ReflectionUtil.SetFieldOrPropertyValue(config, "dailyResetTime", TimeSpan.FromHours(5));
        Assert.Equal(TimeSpan.FromHours(5), ReflectionUtil.GetFieldOrPropertyValue(config, "dailyResetTime"));
        Assert.Equal(typeof(int), ReflectionUtil.GetFieldOrPropertyType("text", "Length"));
        Assert.Empty(Complaints);
        ReflectionUtil.SetFieldOrPropertyValue(config, "dailyResetTime", "soon");
        ReflectionUtil.SetFieldOrPropertyValue("text", "Length", 3);
        Assert.Null(ReflectionUtil.GetFieldOrPropertyValue(config, "hourlyResetTime"));
        Assert.Null(ReflectionUtil.GetFieldOrPropertyValue(null, "x"));
        Assert.Equal(
            [
                "Cannot get field or property value; TimeConfig does not have a field or property named \"hourlyResetTime\".",
                "Cannot get field or property value; obj is null.",
            ],
            Complaints.Skip(2));
    }

    /// <summary>Settings are read while another thread gets the first save ready.</summary>
    [Fact]
    public async Task Several_threads_may_ask_for_zeros_at_once()
    {
        var types = AppDomain.CurrentDomain.GetAssemblies().SelectMany(assembly => assembly.GetTypes()).Where(type => type.IsClass).ToArray();
        using var start = new Barrier(4);
        await Task.WhenAll(Enumerable.Range(0, 4).Select(offset => Task.Factory.StartNew(
            () =>
            {
                start.SignalAndWait();
                for (var i = offset; i < types.Length; i += 4)
                    TypeUtil.GetDefaultValue(types[i]);
            },
            TaskCreationOptions.LongRunning)));
    }

    [Fact]
    public void Colors_as_digits()
    {
        Assert.Equal("FF8000", ColorUtil.ColorToHex(new Color32(255, 128, 0, 10)));
        Assert.Equal(new Color32(255, 128, 0, 255), ColorUtil.HexToColor("FF800020").To32());
        Assert.Empty(Complaints);
        Assert.Equal(Color.Black, ColorUtil.HexToColor("FF8"));
        Assert.Single(Complaints);
    }
}
