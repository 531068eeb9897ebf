namespace Spindrift.Framework;

/// <summary>The one place through which the texts of other devices come: what belongs to a record is joined with it.</summary>
static class Arrivals
{
    /// <summary>One device's version of one record, as far as it has changed.</summary>
    readonly record struct Source(RecordJoin Rule, string Beginning, string Device);

    /// <param name="news">What was fetched, in the server's order.</param>
    /// <param name="stored">The persistent preferences of this device.</param>
    /// <returns>What is to be applied in its place.</returns>
    public static List<UDModification> Join(List<UDModification> news, Func<string, PersistentPrefUserData?> stored, DateTime utcNow)
    {
        RecordJoin[] rules = [.. Features.All.SelectMany(static feature => feature.Joins)];
        var (self, isWhole, applied) = (DeviceIDHelper.Get(), news is WholeHistory, new List<UDModification>(news.Count));
        OrderedDictionary<Source, Dictionary<string, UDModification>> sources = [];
        foreach (var one in news)
        {
            if (SourceOf(one) is not { } source)
            {
                applied.Add(one);
            }
            else if (isWhole || source.Device != self)      // else this device's own, which it has
            {
                if (!sources.TryGetValue(source, out var texts)) sources[source] = texts = [];
                texts[one.model_name_id!] = one;
            }
        }
        foreach (var record in sources.GroupBy(static source => (source.Key.Rule, source.Key.Beginning)))
        {
            var versions = record.Select(static source => source.Value).ToList();
            applied.AddRange(Joined(record.Key.Rule, record.Key.Beginning, versions, stored, utcNow));
        }
        return applied;

        Source? SourceOf(UDModification one)
        {
            if (!one.isString || one.modelType != typeof(PersistentPrefModel) || one.model_name_id is not { } name) return null;
            foreach (var rule in rules)
                if (rule.BeginningOf(name) is { } beginning) return new Source(rule, beginning, one.Device ?? self);
            return null;
        }
    }

    /// <summary>A rule that throws costs the join, not the news: then the latest texts count.</summary>
    static IEnumerable<UDModification> Joined(RecordJoin rule, string beginning, List<Dictionary<string, UDModification>> versions,
        Func<string, PersistentPrefUserData?> stored, DateTime utcNow)
    {
        var mine = new RecordVersion(preference => stored(Named(preference))?.data ?? "");
        try
        {
            foreach (var texts in versions)
                rule.Join(mine, new RecordVersion(preference => texts.GetValueOrDefault(Named(preference))?.string_value), utcNow);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return versions.SelectMany(static texts => texts.Values);
        }
        return from text in mine.Written
               let name = Named(text.Key)
               let before = stored(name)
               where text.Value != (before?.data ?? "")
               select Writing(name, text.Value, Math.Max(before?.WrittenAt ?? 0, TimeUtils.GetUnixTimeStamp()));

        string Named(string preference) => preference[0] == RecordJoin.Any ? beginning + preference[1..] : preference;
    }

    static UDModification Writing(string name, string text, int time)
    {
        var modification = UDModification.createStringUDModification(
            typeof(PersistentPrefModel), null, name, PersistentPrefUserData.DATA_FIELD_NAME, text);
        (modification.applyTime, modification.doNotSync) = (time, true);
        return modification;
    }
}
