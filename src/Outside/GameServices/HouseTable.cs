using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>One table of the <see cref="HouseGames"/>: how many others play in it, and how well.</summary>
public sealed class HouseTable
{
    /// <summary>1970 began on a Thursday, the game services' first week three days and seven hours later.</summary>
    const long ThursdayToSunday = (3 * 24 + 7) * 3600;

    public required int Players { get; init; }

    /// <summary>What the weakest has at the end of a span. From one to the next it grows by the same factor.</summary>
    public required long Least { get; init; }

    public required long Most { get; init; }

    /// <summary>How much of that they have at its beginning: little where points add up, most of it where the best run counts.</summary>
    public float ShareAtStart { get; init; } = 0.7f;

    /// <summary>Its weeks turn on Thursday at the player's midnight, so that its players begin when the league's bots do.</summary>
    public bool HasLeagueWeeks { get; init; }

    /// <summary>A number that tells the present span from all others, and how much of it is over, 0 to 1.</summary>
    internal (long Start, double Progress) SpanNow(ScoreSpan span)
    {
        if (span == ScoreSpan.AllTime) return (0, 1);
        var now = HasLeagueWeeks ? (long)(DateTimeProvider.Now - DateTime.UnixEpoch).TotalSeconds + ThursdayToSunday : ScoreSpans.Now;
        var start = span.StartAt(now);
        return (start, (double)(now - start) / span.Seconds());
    }
}
