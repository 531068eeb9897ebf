using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Base of views that show something about the ad provided around them. Without a provider they destroy themselves.</summary>
public abstract class BaseAdView : Component
{
    /// <summary>An object whose provider is used in preference to those above and below the view.</summary>
    public SceneObject? adLocationProvider;

    ILocalAdProvider? _provider;

    public bool GetLocationName(SceneObject? source, out ILocalAdProvider? provider)
    {
        provider = source?.Get<ILocalAdProvider>() ?? Object.GetAbove<ILocalAdProvider>() ?? Object.GetBelow<ILocalAdProvider>(false);
        return provider != null;
    }

    /// <summary>Whether the ad itself is available, leaving aside what could replace it.</summary>
    protected static bool StateOf(IAd ad) => (ad as ISkipItAbleAd)?.AdState ?? ad.IsAvailable;

    protected abstract void UpdateView(IAd ad);

    /// <summary>Adds values that the view should follow as well.</summary>
    protected virtual void AlsoFollow(Follower view) { }

    protected override void Wake()
    {
        if (!GetLocationName(adLocationProvider, out _provider)) Destroy();
        else AlsoFollow(this.Follow(Show).Value(() => _provider!.Ad is { } ad ? (ad, ad.IsAvailable, StateOf(ad)) : default));
    }

    protected override void Enable() => _provider?.Ad?.ReValidate();

    void Show()
    {
        if (_provider!.Ad is { } ad) UpdateView(ad);
    }
}

/// <summary>Shows some objects while an ad can be shown.</summary>
public sealed class ReadyAdView : BaseAdView
{
    public OnOffObjects ready = new();

    protected override void UpdateView(IAd ad) => ready.SetStatus(ad.IsAvailable && ad.GetReady());
}
