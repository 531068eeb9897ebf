namespace Spindrift.PublisherSdk;

/// <summary>A back end for ads. Its sources serve ads as soon as it has started.</summary>
public abstract class AbstractAdvertisingMediator : AbstractInitializable
{
    public abstract string MediationName { get; }

    public abstract string MediationVersion { get; }

    /// <summary>One ad source for each type that the mediator serves.</summary>
    public List<AdvertisingSourceBase> SupportedAdsModules { get; } = [];

    public virtual void ValidateIntegration() { }

    protected override void OnInitialized()
    {
        foreach (var source in SupportedAdsModules) source.LoadAd();
    }
}
