namespace Spindrift.Framework;

/// <summary>Merges another device's version of a record into this device's own.</summary>
public delegate void JoinVersions(RecordVersion mine, RecordVersion theirs, DateTime utcNow);

/// <summary>
/// A rule for merging two devices' versions of a record. Features list theirs in <see cref="Feature.Joins"/>; for all other texts the
/// latest one counts. Each device merges separately, in the order in which it receives the others' versions, and all must reach the same
/// result. A rule must therefore choose the later, greater or more advanced of two values, and merging an outdated version again must
/// change nothing. <para>Only records are merged. If two devices have paid for the same thing while one was offline, both payments remain,
/// since amounts are sums.</para>
/// </summary>
/// <param name="preferences">The persistent preferences that make up the record. "*Ending" matches all names with this ending: there is one
/// record for each beginning, and the rule uses the name "*Ending" for all of them.</param>
public sealed class RecordJoin(string[] preferences, JoinVersions join)
{
    public const char Any = '*';

    /// <summary>
    /// Creates a rule for a record stored as one JSON text. An unreadable version is replaced by the other one. The function receives the
    /// two in the same order on every device, and may change them. If nothing else decides, it must choose the first.
    /// </summary>
    public static RecordJoin Of<T>(string preference, Func<T, T, DateTime, T> join) where T : class
    {
        return new([preference], Join);

        void Join(RecordVersion mine, RecordVersion theirs, DateTime utcNow)
        {
            var (own, other) = (mine[preference], theirs[preference]);
            if (own == other || Read<T>(other) is not { } second) return;
            mine[preference] = Read<T>(own) is not { } first ? other
                : RecordJson.Write(string.CompareOrdinal(own, other) > 0 ? join(first, second, utcNow) : join(second, first, utcNow));
        }
    }

    /// <summary>Creates a rule for whole numbers that only increase.</summary>
    public static RecordJoin Greater(params string[] preferences) => new(preferences, (mine, theirs, _) =>
    {
        foreach (var preference in preferences)
            if (theirs.Number(preference) is { } number && !(mine.Number(preference) >= number)) mine[preference] = theirs[preference];
    });

    /// <summary>Creates a rule for times.</summary>
    public static RecordJoin Later(params string[] preferences) => new(preferences, (mine, theirs, utcNow) =>
    {
        foreach (var preference in preferences) mine[preference] = Stamp.Later(mine[preference], theirs[preference], utcNow);
    });

    /// <summary>
    /// Returns the part of the name that "*" stands for, which identifies the record; empty without "*", null if the rule does not apply.
    /// </summary>
    public string? BeginningOf(string preference)
    {
        foreach (var known in preferences)
        {
            if (known == preference) return "";
            if (known[0] == Any && preference.AsSpan().EndsWith(known.AsSpan(1))) return preference[..^(known.Length - 1)];
        }
        return null;
    }

    public void Join(RecordVersion mine, RecordVersion theirs, DateTime utcNow) => join(mine, theirs, utcNow);

    static T? Read<T>(string? text) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : RecordJson.Read<T>(text);
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
