using System.Globalization;

namespace Spindrift.Framework;

/// <summary>One visit to the game. Where it ended is where the player was at its last save.</summary>
public sealed class UserSessionModel
{
    public const int UNKNOWN_ID = -1;

    public int LocalID = UNKNOWN_ID;

    public DateTime StartTime, EndTime;

    public string? ExitSceneName;

    public long LifeCount;

    public string? ExitLevel;

    /// <summary>Null for what is no object.</summary>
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

    /// <summary>Our own form first: a country that counts years differently would misread it.</summary>
    static DateTime ReadDate(string? text)
    {
        var date = TimeUtils.TryParseDateTime(text);
        if (date == default)
            DateTime.TryParseExact(text, "d.M.yyyy H:m:s", CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out date);
        return date;
    }
}
