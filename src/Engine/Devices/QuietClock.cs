namespace Spindrift.Engine;

/// <summary>The wall clock of tests and simulations: it runs as fast as the game, and always starts on the same day.</summary>
public sealed class QuietClock : TimeProvider
{
    public DateTimeOffset Begin { get; set; } = new(2026, 3, 2, 12, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Game.IsRunning ? Begin.AddSeconds(Game.Current.Clock.Real) : Begin;
}
