namespace Spindrift.Dormant;

public static class ReferrerAccessor
{
    /// <summary>What a phone's store passed along when it installed the game; empty anywhere else.</summary>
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
            // A store that does not answer has referred nobody.
        }
        DebugConsole.Log("Get install ref from bridge: " + referrer.Split('?')[0]);
        return referrer;
    }
}
