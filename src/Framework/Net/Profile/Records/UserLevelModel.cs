/*
 * Records how a level was played: its place, times, result, moves, and the resources and boosts
 * used. UserProfileModel keeps these runs in a list and converts them with FromJson and ToJson,
 * whose keys and defaults must match. Copy detaches a run that may still change, so that it can be
 * written on another thread.
 */
namespace Spindrift.Framework;

/// <summary>One run of a level.</summary>
public sealed class UserLevelModel
{
    public bool IsCompleted;

    public string? Episode;

    public int Level;

    /// <summary>
    /// The default value means "not set": ToJson leaves such a date out, and FromJson turns a
    /// missing one back into the default.
    /// </summary>
    public DateTime StartTime, EndTime;

    public bool IsWin;

    public int stars;

    /// <summary>Progress in the level, from 0 to 1.</summary>
    public float progress;

    public int movesTotal, movesUsed;

    /// <summary>The amounts spent, by resource name.</summary>
    public Dictionary<string, long> UsedResources = [];

    public List<string> UsedBoosts = [];

    /// <summary>Reads a record; null if the JSON is not an object.</summary>
    public static UserLevelModel? FromJson(JSONNode json) => json is not JSONClass ? null : new()
    {
        IsCompleted = json.Member("IsCompleted")?.AsBool ?? false,
        Episode = json.TextAt("Episode"),
        Level = json.GetInt("Level", 0),
        StartTime = json.DateAt("StartTime") ?? default,
        EndTime = json.DateAt("EndTime") ?? default,
        IsWin = json.Member("IsWin")?.AsBool ?? false,
        stars = json.GetInt("stars", 0),
        progress = json.GetFloat("progress", 0),
        movesTotal = json.GetInt("movesTotal", 0),
        movesUsed = json.GetInt("movesUsed", 0),
        UsedResources =
            (json.Member("resources") as JSONClass ?? []).ToDictionary(static used => used.Key, static used => used.Value.AsLong),
        UsedBoosts = [.. json.Member("UsedBoosts")?.Childs.Select(static boost => boost.Value) ?? []],
    };

    internal UserLevelModel Copy()
    {
        // The clone still shares both collections with this run, so they are replaced next.
        // Otherwise a boost added during writing would change the list being enumerated, which
        // throws.
        var copy = (UserLevelModel)MemberwiseClone();
        (copy.UsedResources, copy.UsedBoosts) = (new(UsedResources), [.. UsedBoosts]);
        return copy;
    }

    /// <summary>Writes the record. Truth values and most numbers are stored as text.</summary>
    public JSONClass ToJson()
    {
        var json = new JSONClass { ["IsCompleted"] = IsCompleted.ToString(), ["Episode"] = Episode, ["Level"] = new JSONData(Level) };
        if (StartTime != default) json["StartTime"] = ProfileJson.Date(StartTime);
        if (EndTime != default) json["EndTime"] = ProfileJson.Date(EndTime);
        json["IsWin"] = IsWin.ToString();
        json["stars"] = stars.ToString(StringTools.culture);
        // The culture decides the decimal separator: a half is "0.5" in the invariant culture, but
        // "0,5" in a German one.
        json["progress"] = progress.ToString(StringTools.culture);
        json["UsedBoosts"] = ProfileJson.Array(UsedBoosts, static boost => boost);
        json["movesTotal"] = movesTotal.ToString(StringTools.culture);
        json["movesUsed"] = movesUsed.ToString(StringTools.culture);
        // The key is "resources", unlike the field's name, and FromJson looks for the same one.
        // With nothing spent, an empty object is written.
        var resources = json["resources"] = new JSONClass();
        foreach (var (name, amount) in UsedResources) resources[name] = new JSONData(amount);
        return json;
    }
}
