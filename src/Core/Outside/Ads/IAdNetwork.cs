namespace Spindrift.Core;

/// <summary>
/// A source of ads. It is called on the main thread, and reports results only through its
/// <see cref="News"/>: on any thread, perhaps within the call, perhaps never.
/// </summary>
public interface IAdNetwork
{
    event Action<AdNews>? News;

    string Version { get; }

    string CountryCode { get; }

    /// <summary>Whether its ads can be loaded, with or without the internet.</summary>
    bool IsReachable { get; }

    /// <summary>Whether one of its ads fills the screen.</summary>
    bool IsShowing { get; }

    /// <summary>Height of the banner in canvas units; 0 when it is not known.</summary>
    float BannerHeight { get; }

    /// <summary>What the player allows. Set before the start, and whenever it changes.</summary>
    Consent Consent { set; }

    string UserId { set; }

    /// <summary>Starts the network. The callback comes on the main thread.</summary>
    void Start(Action started);

    /// <summary>Loads an ad. If it fails, the network tries a banner again by itself; for other ads the caller has to.</summary>
    void Load(AdFormat format, string unit);

    bool IsReady(AdFormat format);

    void Show(AdFormat format, string placement);

    /// <summary>Removes an ad from the screen, or cancels one that has not appeared yet. A banner stays loaded.</summary>
    void Hide(AdFormat format);

    /// <summary>Discards the loaded ad. Returns false when there was none.</summary>
    bool Discard(AdFormat format);
}

public enum AdFormat
{
    Rewarded,
    Interstitial,
    Banner,
}
