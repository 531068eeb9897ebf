namespace Spindrift.PublisherSdk;

public sealed class RateUsConfig
{
    public bool IsEnabled = true;

    /// <summary>For the game, which decides when to ask.</summary>
    public int StartLevel = 3;

    public string GooglePlayUrl = StudioPages.Store;

    /// <summary>Use the store's own dialog; else its page opens in the browser.</summary>
    public bool ShowNative = true;

    /// <summary>Seconds for which the chosen stars stay to be seen.</summary>
    public float HideDelay = 0.8f;
}
