namespace Spindrift.Ads;

/// <summary>
/// Which records of ads, visits or rewards count: <c>new AdQuery { Location = "revive", Session = id }.Count(records)</c>. What is
/// not set does not matter. Asking allocates nothing.
/// </summary>
public readonly struct AdQuery
{
    public string? Location { get; init; }

    /// <summary>At any of these locations.</summary>
    public IReadOnlySet<string>? At { get; init; }

    public IReadOnlySet<string>? NotAt { get; init; }

    public AdsType? Type { get; init; }

    public int? Session { get; init; }

    /// <summary>From then until now: what a clock that was set back has left in the future does not count.</summary>
    public DateTime? Since { get; init; }

    /// <summary>Any moment of the local day on which it was shown.</summary>
    public DateTime? Day { get; init; }

    /// <summary>For <see cref="Since"/>. No number of a document leads out of the calendar.</summary>
    public static DateTime Ago(double seconds)
    {
        var now = DateTimeProvider.Now;
        return seconds >= now.Ticks / TimeSpan.TicksPerSecond ? DateTime.MinValue : now.AddSeconds(-seconds);
    }

    public int Count(List<AdvertismentModel> records) => Count(records, out _);

    /// <param name="newest">Of those that count, the one that was shown last.</param>
    public int Count(List<AdvertismentModel> records, out AdvertismentModel? newest)
    {
        var (count, until) = (0, Since is null ? DateTime.MaxValue : DateTimeProvider.Now);
        newest = null;
        foreach (var record in records)
        {
            if (record.ShowTime > until || !Takes(record)) continue;
            count++;
            if (newest is null || record.ShowTime >= newest.ShowTime) newest = record;
        }
        return count;
    }

    bool Takes(AdvertismentModel record) =>
        (Type is null || record.type == Type)
        && (Session is null || record.sessionId == Session)
        && (Since is null || record.ShowTime >= Since)
        && (Day is null || record.ShowTime.Date == Day.Value.Date)
        && (Location is null || record.location == Location)
        && At?.Contains(record.location) != false
        && NotAt?.Contains(record.location) != true;
}
