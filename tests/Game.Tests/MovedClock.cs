namespace Spindrift.Tests;

/// <summary>A wall clock that stands still until a test moves it, to another time or another country.</summary>
sealed class MovedClock : TimeProvider
{
    public DateTimeOffset Now = new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero);
    public TimeZoneInfo Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => Now;
}
