namespace Spindrift.Ads;

/// <summary>The player as ads see them, and the document that says what they may be shown.</summary>
public static class AdAudience
{
    public static ServerJsonParameters Document => Resolver.Need<ServerJsonParametersManager>()[ServerParameterTypes.Ads];

    /// <summary>Loaded before the parameters are.</summary>
    public static AbstractUserProfileProvider Profile => Resolver.Need<IUserProfileController>().UserProfile;

    public static ILevelManager Levels => Resolver.Need<AbstractGEManager>().getLevelManager();

    public static int Session => Resolver.Need<UserProfileSessionInfoController>().CurrentSessionID;

    /// <summary>Local days since the first start. A clock that was set back to before it stays on day 0.</summary>
    public static int InstallDay(this AbstractUserProfileProvider profile) =>
        Math.Max(0, (DateTimeProvider.Now.Date - profile.AppInstallDate.Date).Days);

    /// <summary>Of an ad or a visit at this moment.</summary>
    public static AdvertismentModel NewRecord(string location, int session)
    {
        var now = DateTimeProvider.Now;
        return new() { ShowTime = now, CloseTime = now, location = location, sessionId = session };
    }
}
