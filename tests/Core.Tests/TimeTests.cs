/*
 * Checks the game's clock, which is the device's clock plus a correction in whole seconds, and the
 * helpers that parse, convert and print times. The class starts a game on a QuietClock, and tests
 * about time zones start a second one on an Abroad clock with a chosen offset. Several tests set a
 * German culture or an unusual zone, so that code leaning on the machine's own settings would
 * fail.
 */
using System.Globalization;
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class TimeTests : IDisposable
{
    readonly QuietClock _system = new();
    readonly TestGame _game;

    /// <summary>
    /// The game is started here because a field initializer cannot refer to _system.
    /// </summary>
    public TimeTests() => _game = TestGame.Start(new Devices { WallClock = _system });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_clock_can_be_moved_by_whole_seconds_and_stays_so()
    {
        var told = 0;
        DateTimeProvider.OnDateTimeChanged += () => told++;
        var timestamp = TimeUtils.GetUnixTimeStamp();
        Assert.Equal(_system.Begin.ToUnixTimeSeconds(), timestamp);

        // The fraction is cut: 3601.9 becomes a correction of 3601. Setting the same time again
        // changes nothing and therefore raises no second event.
        var soon = DateTimeProvider.Now.AddSeconds(3601.9);
        DateTimeProvider.Now = soon;
        DateTimeProvider.Now = soon;
        Assert.Equal((3601, 1, timestamp + 3601), (DateTimeProvider.Fix, told, TimeUtils.GetUnixTimeStamp()));
        Assert.Equal(DateTimeProvider.Now, DateTimeProvider.UtcNow);

        // Load brings back the stored correction, so this shows that setting the clock has saved
        // it; after Reset the stored one is 0.
        DateTimeProvider.Load();
        Assert.Equal(3601, DateTimeProvider.Fix);
        DateTimeProvider.Reset();
        DateTimeProvider.Load();
        Assert.Equal((0, 2), (DateTimeProvider.Fix, told));
        DateTimeProvider.UtcNow = DateTimeProvider.UtcNow.AddHours(-1);
        Assert.Equal(-3600, DateTimeProvider.Fix);
    }

    [Fact]
    public void Stored_dates_are_read_back_and_broken_ones_are_the_smallest()
    {
        // The stored format must come out the same under any culture, while TryParseDateTime also
        // has to read the German way of writing.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        var date = new DateTime(2024, 5, 1, 13, 45, 0, DateTimeKind.Local);
        Assert.Equal("2024-05-01 13:45:00", TimeUtils.DateTimeToMySQLString(date));
        Assert.Equal(date, TimeUtils.ParseMySQLDateTime("2024-05-01 13:45:00"));
        Assert.Equal(DateTimeKind.Local, TimeUtils.ParseMySQLDateTime("2024-05-01 13:45:00").Kind);
        Assert.Equal(date, TimeUtils.TryParseDateTime("01.05.2024 13:45"));
        Assert.Throws<FormatException>(() => TimeUtils.ParseMySQLDateTime("01.05.2024 13:45"));
        // Unreadable, empty and null texts all give the smallest date instead of an exception,
        // unlike ParseMySQLDateTime above.
        Assert.All(["0001-01-01 00:00:00", "tomorrow", "", null], text => Assert.Equal(DateTime.MinValue, TimeUtils.TryParseDateTime(text)));

        // One second short of a day is 86399; the 900 milliseconds are dropped and not rounded up.
        Assert.Equal(86399, TimeUtils.DateTime2UnixTimeStamp(new DateTime(1970, 1, 1, 23, 59, 59, 900, DateTimeKind.Local)));
        Assert.Equal(DateTime.UnixEpoch.AddDays(1), TimeUtils.UnixTimeStamp2DateTime(TimeUtils.DAY_SECONDS));
        Assert.Equal("01:00:05", TimeUtils.TimeSpanToString(TimeSpan.FromSeconds(3605), "HH:mm:ss"));
    }

    /// <summary>
    /// Half hours are cut towards zero, 5.5 to 5 and -3.5 to -3, and the 14 hours of the last row
    /// are held at 12.
    /// </summary>
    [Theory]
    [InlineData(330, 5)]
    [InlineData(-210, -3)]
    [InlineData(840, 12)]
    public void The_time_zone_is_told_in_whole_hours(int minutes, int told)
    {
        using var game = TestGame.Start(new Devices { WallClock = new Abroad(minutes) });
        Assert.Equal(told, TimeUtils.UTCOffset());
    }

    [Theory]
    [InlineData(330)]
    [InlineData(-600)]
    public void Local_time_is_that_of_the_clock_device(int minutes)
    {
        using var game = TestGame.Start(new Devices { WallClock = new Abroad(minutes) });
        var utc = DateTimeProvider.UtcNow;
        var local = utc.AddMinutes(minutes);
        Assert.Equal(local, DateTimeProvider.Now);
        // Both values name the same moment, one as UTC and one as local time, so the offset must
        // not depend on which is given.
        Assert.Equal(TimeSpanUtil.GetUtcOffset(utc), TimeSpanUtil.GetUtcOffset(DateTimeProvider.Now));
        // The "O" format of a UTC time ends in Z and is converted to local time. The "s" format
        // below carries no zone, so its digits are taken as they stand.
        Assert.Equal(local, TimeUtils.TryParseDateTime($"{utc:O}"));
        Assert.Equal(local, new JSONData($"{utc:O}").AsDateTime);
        Assert.Equal(utc, new JSONData($"{utc:s}").AsDateTime);

        DateTimeProvider.Now = local.AddHours(1);
        Assert.Equal(3600, DateTimeProvider.Fix);
        // The correction is measured from the device's clock and replaces the former one: 7200,
        // not 3600 + 7200.
        DateTimeProvider.UtcNow = utc.AddHours(2);
        Assert.Equal(7200, DateTimeProvider.Fix);
    }

    /// <summary>
    /// A length below an hour is shown as a clock, and zero gives null. 36 hours are 1.5 days, cut
    /// to 1 or rounded to 2, and from 14 days on the unit is weeks.
    /// </summary>
    [Theory]
    [InlineData(0, false, null)]
    [InlineData(59.9, false, "00:59")]
    [InlineData(3600, false, "1 hour_time")]
    [InlineData(13 * 3600, false, "13 hours_2_4_time")]
    [InlineData(36 * 3600, false, "1 day_time")]
    [InlineData(36 * 3600, true, "2 days_2_4_time")]
    [InlineData(6 * 86400, false, "6 days_time")]
    [InlineData(14 * 86400, false, "2 week_1_time")]
    [InlineData(21 * 86400, false, "3 week_234_time")]
    [InlineData(35 * 86400, false, "5 week_n_time")]
    public void Durations_are_told_in_their_largest_unit(double seconds, bool round, string? told) =>
        Assert.Equal(told, TimeSpanUtil.GetDateLabel(seconds, round));

    [Fact]
    public void A_template_places_number_and_unit()
    {
        // {0} is the number and {1} the unit. Below an hour the clock text takes the place of {0}.
        Assert.Equal("day_time: 1", TimeSpanUtil.GetDateLabel(86400, false, "{1}: {0}"));
        Assert.Equal("in 10:00", TimeSpanUtil.GetDateLabel(600, false, "in {0}"));
    }

    sealed class Abroad(int minutes) : TimeProvider
    {
        /// <summary>
        /// At 22:00 UTC an offset of 330 minutes gives 03:30 on the next day, so the date has to
        /// shift along with the hour.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new(2026, 3, 2, 22, 0, 0, TimeSpan.Zero);

        public override TimeZoneInfo LocalTimeZone =>
            TimeZoneInfo.CreateCustomTimeZone("Abroad", TimeSpan.FromMinutes(minutes), null, null);
    }
}
