namespace Spindrift.Dormant;

/// <summary>Opens the game's page in a mobile store. Other systems have none.</summary>
public sealed class GoToStore : Component
{
    public string marketURL = CustomBuildSettings.Instance.storeUrl, appstoreURL = CustomBuildSettings.Instance.storeUrl;

    public void OnClick()
    {
        var platform = Game.Devices.Machine.Platform;
        if (platform == RuntimePlatform.IPhone) URL.Open(appstoreURL);
        else if (platform == RuntimePlatform.Android) URL.Open(marketURL);
        else DebugConsole.Log($"GoToStore: {platform} has no store");
    }
}
