using System.Globalization;
using Halvix;
using Moonforge.Core;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

/// <summary>The studio's clock lies eight hours behind the server's.</summary>
public sealed class TimeHelperTests : GameTest
{
    private readonly DataFiles _data = new();

    public TimeHelperTests() =>
        _data.Write("data/config/TimeConfig.json", """{ "studioTimeOffset": "-08:00:00", "dailyResetTime": "05:00:00" }""");

    [Theory]
    [InlineData(65, "1:05")]
    [InlineData(600, "10:00")]
    [InlineData(3725, "2:05")]
    public void Short_waits(int seconds, string text) => Assert.Equal(text, TimeUtil.FormatClockRemaining(seconds));

    [Theory]
    [InlineData(93_784, 0, true, "1d 02h 03m 04s")]
    [InlineData(93_784, 2, true, "1d 02h")]
    [InlineData(93_784, 0, false, "1d 2h 3m 4s")]
    [InlineData(86_700, 2, true, "1d 05m")]
    [InlineData(90_061, 1, true, "1d")]
    [InlineData(3600, 0, true, "01h")]
    [InlineData(59, 0, true, "59s")]
    [InlineData(0, 0, true, "")]
    [InlineData(-5, 0, true, "")]
    public void Long_waits(int seconds, int precision, bool leadingZeros, string text) =>
        Assert.Equal(text, TimeUtil.FormatCalendarRemaining(seconds, precision, leadingZeros));

    [Theory]
    [InlineData("2020-01-02 06:00", "00:00", "2020-01-02 08:00")]
    [InlineData("2020-01-02 08:00", "00:00", "2020-01-02 08:00")]
    [InlineData("2020-01-02 08:01", "00:00", "2020-01-03 08:00")]
    [InlineData("2020-01-02 12:00", "05:00", "2020-01-02 13:00")]
    public void The_next_time_of_day(string now, string timeOfDay, string next)
    {
        SetNow(now);
        Assert.Equal(Seconds(next), TimeHelper.GetDailyExpirationServerTime(TimeSpan.Parse(timeOfDay, CultureInfo.InvariantCulture)));
    }

    [Theory]
    [InlineData("2020-01-02 06:00", DayOfWeek.Wednesday, "2020-01-02 07:00")]
    [InlineData("2020-01-02 07:30", DayOfWeek.Wednesday, "2020-01-09 07:00")]
    [InlineData("2020-01-02 06:00", DayOfWeek.Sunday, "2020-01-06 07:00")]
    public void The_next_weekday(string now, DayOfWeek day, string next)
    {
        SetNow(now);
        Assert.Equal(Seconds(next), TimeHelper.GetWeeklyExpirationServerTime(day, TimeSpan.FromHours(23)));
    }

    [Fact]
    public void Studio_time_is_shifted_and_absent_without_server_time()
    {
        SetNow("2020-01-02 06:00");
        Assert.Equal(new DateTime(2020, 1, 1, 22, 0, 0), TimeHelper.GetStudioDateTime());
        Assert.Equal(DayOfWeek.Wednesday, TimeHelper.GetStudioDayOfWeek());
        Assert.Equal(Now, TimeHelper.ToServerTimestamp(TimeHelper.GetStudioTime()));
        Assert.Equal(TimeSpan.FromHours(5), TimeHelper.GetDailyResetTimeSpan());
        TimeManager.instance.SetServerTime(0);
        Assert.Equal(0, TimeHelper.GetStudioTime());
    }

    public override void Dispose()
    {
        _data.Dispose();
        base.Dispose();
    }

    private static void SetNow(string time) => TimeManager.instance.SetServerTime(Seconds(time));

    private static int Seconds(string time) => TimeUtil.ToUnixTimestamp(DateTime.Parse(time, CultureInfo.InvariantCulture));
}
