namespace Spindrift.Ads;

/// <summary>
/// Selects records of ads, visits or rewards: <c>new AdQuery { Location = "revive", Session = id }.Count(records)</c>. Properties that are
/// not set match everything. Counting allocates nothing.
/// </summary>
public readonly struct AdQuery
{
    public string? Location { get; init; }

    /// <summary>Matches any of these locations.</summary>
    public IReadOnlySet<string>? At { get; init; }

    public IReadOnlySet<string>? NotAt { get; init; }

    public AdsType? Type { get; init; }

    public int? Session { get; init; }

    /// <summary>
    /// Matches records from this moment until now. Records in the future, left by a clock that was set back, do not match.
    /// </summary>
    public DateTime? Since { get; init; }

    /// <summary>Matches records of the same local day as this moment.</summary>
    public DateTime? Day { get; init; }

    /// <summary>The moment some seconds ago, for <see cref="Since"/>. Any number from a document is safe.</summary>
    public static DateTime Ago(double seconds)
    {
        var now = DateTimeProvider.Now;
        return seconds >= now.Ticks / TimeSpan.TicksPerSecond ? DateTime.MinValue : now.AddSeconds(-seconds);
    }

    public int Count(List<AdvertismentModel> records) => Count(records, out _);

    /// <summary>Counts the matching records.</summary>
    /// <param name="newest">The matching record that was shown last.</param>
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
