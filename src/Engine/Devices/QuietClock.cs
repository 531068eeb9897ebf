namespace Spindrift.Engine;

/// <summary>The wall clock of a game that nobody plays: it passes as quickly as the game does, always from the same day on.</summary>
public sealed class QuietClock : TimeProvider
{
    public DateTimeOffset Begin { get; set; } = new(2026, 3, 2, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Game.IsRunning ? Begin.AddSeconds(Game.Current.Clock.Real) : Begin;
}
