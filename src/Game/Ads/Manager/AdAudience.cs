namespace Spindrift.Ads;

/// <summary>What ads need to know of the player, and the document that decides which ads they see.</summary>
public static class AdAudience
{
    public static ServerJsonParameters Document => Resolver.Need<ServerJsonParametersManager>()[ServerParameterTypes.Ads];

    /// <summary>The player's profile. It is loaded before the game's parameters.</summary>
    public static AbstractUserProfileProvider Profile => Resolver.Need<IUserProfileController>().UserProfile;

    public static ILevelManager Levels => Resolver.Need<AbstractGEManager>().getLevelManager();

    public static int Session => Resolver.Need<UserProfileSessionInfoController>().CurrentSessionID;

    /// <summary>Local days since the first start. It stays 0 if the clock was set back to before that.</summary>
    public static int InstallDay(this AbstractUserProfileProvider profile) =>
        Math.Max(0, (DateTimeProvider.Now.Date - profile.AppInstallDate.Date).Days);

    /// <summary>Creates the record of an ad or visit at the present moment.</summary>
    public static AdvertismentModel NewRecord(string location, int session)
    {
        var now = DateTimeProvider.Now;
        return new() { ShowTime = now, CloseTime = now, location = location, sessionId = session };
    }
}
