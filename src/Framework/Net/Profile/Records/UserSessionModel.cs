using System.Globalization;

namespace Spindrift.Framework;

/// <summary>A session of play. Its end is the time and place of the last save.</summary>
public sealed class UserSessionModel
{
    public const int UNKNOWN_ID = -1;

    public int LocalID = UNKNOWN_ID;

    public DateTime StartTime, EndTime;

    public string? ExitSceneName;

    public long LifeCount;

    public string? ExitLevel;

    /// <summary>Reads a record; null if the JSON is not an object.</summary>
    public static UserSessionModel? FromJson(JSONNode json) => json is not JSONClass ? null : new()
    {
        LocalID = json.GetInt("ID", UNKNOWN_ID),
        StartTime = ReadDate(json.TextAt("StartTime")),
        EndTime = ReadDate(json.TextAt("EndTime")),
        ExitSceneName = json.TextAt("ExitSceneName"),
        LifeCount = json.Member("LifeCount")?.AsLong ?? 0,
        ExitLevel = json.TextAt("ExitLevel"),
    };

    internal UserSessionModel Copy() => (UserSessionModel)MemberwiseClone();

    public JSONClass ToJson()
    {
        var json = new JSONClass { ["ID"] = new JSONData(LocalID) };
        if (StartTime != default) json["StartTime"] = ProfileJson.Date(StartTime);
        json["EndTime"] = ProfileJson.Date(EndTime != default ? EndTime : DateTimeProvider.Now);
        json["ExitSceneName"] = ExitSceneName;
        json["LifeCount"] = new JSONData(LifeCount);
        json["ExitLevel"] = ExitLevel;
        return json;
    }

    /// <summary>Parses a date, in the game's own format first, which a culture with another calendar would misread.</summary>
    static DateTime ReadDate(string? text)
    {
        var date = TimeUtils.TryParseDateTime(text);
        if (date == default)
            DateTime.TryParseExact(text, "d.M.yyyy H:m:s", CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out date);
        return date;
    }
}
