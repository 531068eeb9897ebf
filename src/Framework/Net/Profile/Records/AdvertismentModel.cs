namespace Spindrift.Framework;

/// <summary>An ad that was shown, a visit to a screen that offers one, or a reward given instead of one.</summary>
public sealed class AdvertismentModel
{
    public const string SHOW_TIME_KEY = "ShowTime", SHOW_DT_KEY = "ShowDT", CLOSE_DT_KEY = "CloseDT", LOCATION_KEY = "Location",
        SESSION_ID = "SessionId", TYPE_KEY = "Type", REVENUE_KEY = "Revenue";

    public DateTime ShowTime, CloseTime;

    public string location = "";

    public int sessionId = UserSessionModel.UNKNOWN_ID;

    public AdsType type = AdsType.Rewarded;

    public float revenue;

    /// <summary>Reads a record; null if the JSON is not an object. Older files store the time in Unix seconds.</summary>
    public static AdvertismentModel? FromJson(JSONNode json)
    {
        if (json is not JSONClass) return null;
        var shown =
            json.DateAt(SHOW_DT_KEY) ?? (json.Member(SHOW_TIME_KEY) is { } old ? TimeUtils.UnixTimeStamp2DateTime(old.AsInt) : default);
        return new()
        {
            ShowTime = shown,
            CloseTime = json.DateAt(CLOSE_DT_KEY) ?? shown,
            location = json.TextAt(LOCATION_KEY) ?? "",
            sessionId = json.GetInt(SESSION_ID, UserSessionModel.UNKNOWN_ID),
            type = (AdsType)json.GetInt(TYPE_KEY, (int)AdsType.Rewarded),
            revenue = StringTools.FloatTryParse(json.TextAt(REVENUE_KEY), out var revenue) ? revenue : 0,
        };
    }

    internal AdvertismentModel Copy() => (AdvertismentModel)MemberwiseClone();

    public JSONClass ToJson() => new()
    {
        [SHOW_DT_KEY] = ProfileJson.Date(ShowTime),
        [CLOSE_DT_KEY] = ProfileJson.Date(CloseTime),
        [LOCATION_KEY] = location,
        [SESSION_ID] = new JSONData(sessionId),
        [TYPE_KEY] = new JSONData((int)type),
        [REVENUE_KEY] = new JSONData(revenue),
    };
}
