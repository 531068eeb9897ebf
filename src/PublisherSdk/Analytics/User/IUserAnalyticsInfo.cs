namespace Spindrift.PublisherSdk;

public interface IUserAnalyticsInfo
{
    void GetUserInfo(Action<IReadOnlyDictionary<string, object>> callback);
}

sealed class UserAnalyticsInfo : IUserAnalyticsInfo
{
    public void GetUserInfo(Action<IReadOnlyDictionary<string, object>> callback) { }
}
