namespace Spindrift.Core;

/// <summary>
/// Where ads come from. It is called on the main thread, and says what became of a call only through its <see cref="News"/>: on any
/// thread, perhaps within the call, perhaps never.
/// </summary>
public interface IAdNetwork
{
    event Action<AdNews>? News;

    string Version { get; }

    string CountryCode { get; }

    /// <summary>Its ads can be fetched, with or without the internet.</summary>
    bool IsReachable { get; }

    /// <summary>One of its ads fills the screen.</summary>
    bool IsShowing { get; }

    /// <summary>In canvas units; 0 when it is not known.</summary>
    float BannerHeight { get; }

    /// <summary>Set before the start, and whenever the player changes their mind.</summary>
    Consent Consent { set; }

    string UserId { set; }

    /// <summary>It answers on the main thread.</summary>
    void Start(Action started);

    /// <summary>A banner that fails to load is tried again by the network, any other ad by the caller.</summary>
    void Load(AdFormat format, string unit);

    bool IsReady(AdFormat format);

    void Show(AdFormat format, string placement);

    /// <summary>Takes it off the screen, or calls off a show that has not begun. A banner stays loaded.</summary>
    void Hide(AdFormat format);

    /// <summary>Throws the loaded ad away. False when there was none.</summary>
    bool Discard(AdFormat format);
}

public enum AdFormat
{
    Rewarded,
    Interstitial,
    Banner,
}
