namespace Spindrift.PublisherSdk;

public sealed class RateUsConfig
{
    public bool IsEnabled = true;

    /// <summary>The level from which the game may ask for a rating. The game reads it to decide when to ask.</summary>
    public int StartLevel = 3;

    public string GooglePlayUrl = StudioPages.Store;

    /// <summary>Whether to use the store's own dialog instead of its page in the browser.</summary>
    public bool ShowNative = true;

    /// <summary>Seconds for which the chosen stars stay visible.</summary>
    public float HideDelay = 0.8f;
}
