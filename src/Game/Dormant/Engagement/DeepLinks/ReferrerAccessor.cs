namespace Spindrift.Dormant;

public static class ReferrerAccessor
{
    /// <summary>The referrer that a mobile store passed when it installed the game; empty on other systems.</summary>
    public static string GetInstallReferrer()
    {
        if (Game.Current.Devices.Machine.Platform != RuntimePlatform.Android) return "";
        var referrer = "";
        try
        {
            referrer = Resolver.Find<IAppLinks>()?.InstallReferrer ?? "";
        }
        catch (Exception)
        {
            // Without an answer from the store there is no referrer.
        }
        DebugConsole.Log("Get install ref from bridge: " + referrer.Split('?')[0]);
        return referrer;
    }
}
