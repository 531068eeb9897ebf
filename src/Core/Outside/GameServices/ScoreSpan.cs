namespace Spindrift.Core;

public enum ScoreSpan
{
    Daily,
    Weekly,
    AllTime,
}

/// <summary>The calendar of the game services, in Unix seconds. Days begin at midnight of UTC−7, weeks on Sunday.</summary>
public static class ScoreSpans
{
    const long Day = 86_400, FirstSunday = 3 * Day + 7 * 3600;

    public static long Now => new DateTimeOffset(DateTimeProvider.UtcNow).ToUnixTimeSeconds();

    /// <summary>The length of the span; 0 for all time.</summary>
    public static long Seconds(this ScoreSpan span) => span switch { ScoreSpan.Daily => Day, ScoreSpan.Weekly => 7 * Day, _ => 0 };

    /// <summary>The beginning of the span that contains a moment; 0 for all time.</summary>
    public static long StartAt(this ScoreSpan span, long moment) =>
        span == ScoreSpan.AllTime ? 0 : moment - (moment - FirstSunday) % span.Seconds();
}
