namespace Spindrift.Framework;

/// <summary>Makes of mine what the player has when both versions are theirs.</summary>
public delegate void JoinVersions(RecordVersion mine, RecordVersion theirs, DateTime utcNow);

/// <summary>
/// How two devices' versions of one record become one. A feature enters its own in <see cref="Feature.Joins"/>; of all other texts
/// the latest counts. Each device joins by itself, in the order in which it hears of the others, and all must end with the same: so a
/// rule takes of each value the later, greater or further one, and an earlier version adds nothing to one that came of it.
/// <para>Only records join. What two devices have paid for one thing, while one of them was offline, stays paid: goods are sums.</para>
/// </summary>
/// <param name="preferences">
/// The persistent preferences that make up the record. "*Ending" stands for all names that end so: they are a record for each beginning,
/// and the rule goes on calling them "*Ending".
/// </param>
public sealed class RecordJoin(string[] preferences, JoinVersions join)
{
    public const char Any = '*';

    /// <summary>
    /// A record that is one JSON text; one that cannot be read gives way to the other. The rule gets the two in the same order on every
    /// device, whose ever they are, and may change them: where nothing else decides, it takes the first.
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

    /// <summary>Texts that are whole numbers and only grow.</summary>
    public static RecordJoin Greater(params string[] preferences) => new(preferences, (mine, theirs, _) =>
    {
        foreach (var preference in preferences)
            if (theirs.Number(preference) is { } number && !(mine.Number(preference) >= number)) mine[preference] = theirs[preference];
    });

    /// <summary>Texts that are moments.</summary>
    public static RecordJoin Later(params string[] preferences) => new(preferences, (mine, theirs, utcNow) =>
    {
        foreach (var preference in preferences) mine[preference] = Stamp.Later(mine[preference], theirs[preference], utcNow);
    });

    /// <summary>Which of the records that the rule is for has the preference: the beginning that stands for "*". Null for none.</summary>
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
