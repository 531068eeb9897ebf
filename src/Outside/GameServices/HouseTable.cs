using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>A leaderboard of <see cref="HouseGames"/>: how many other players it has, and how well they play.</summary>
public sealed class HouseTable
{
    /// <summary>Seconds from Thursday midnight, when the Unix epoch began, to the start of the game services' first week.</summary>
    const long ThursdayToSunday = (3 * 24 + 7) * 3600;

    public required int Players { get; init; }

    /// <summary>The weakest player's score at the end of a period. From each player to the next it grows by the same factor.</summary>
    public required long Least { get; init; }

    public required long Most { get; init; }

    /// <summary>
    /// The share of the final score that players have at the start of a period: little where points add up, most of it where the best run
    /// counts.
    /// </summary>
    public float ShareAtStart { get; init; } = 0.7f;

    /// <summary>Whether weeks begin on Thursday at the player's midnight, as those of the league's bots do.</summary>
    public bool HasLeagueWeeks { get; init; }

    /// <summary>The current period: a number that identifies it, and how much of it has passed, from 0 to 1.</summary>
    internal (long Start, double Progress) SpanNow(ScoreSpan span)
    {
        if (span == ScoreSpan.AllTime) return (0, 1);
        var now = HasLeagueWeeks ? (long)(DateTimeProvider.Now - DateTime.UnixEpoch).TotalSeconds + ThursdayToSunday : ScoreSpans.Now;
        var start = span.StartAt(now);
        return (start, (double)(now - start) / span.Seconds());
    }

    /// <summary>
    /// The current period. A week consists of its days so far, the best of which counts, except in the league, where points add up.
    /// </summary>
    internal List<(long Start, double Progress)> PartsNow(ScoreSpan span)
    {
        if (span != ScoreSpan.Weekly || HasLeagueWeeks) return [SpanNow(span)];
        List<(long Start, double Progress)> days = [SpanNow(ScoreSpan.Daily)];
        for (var day = span.StartAt(days[0].Start); day < days[0].Start; day += ScoreSpan.Daily.Seconds()) days.Add((day, 1));
        return days;
    }
}
