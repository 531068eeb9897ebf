namespace Spindrift.PublisherSdk;

/// <summary>A back end of the ads. Its sources serve from the moment in which it has started.</summary>
public abstract class AbstractAdvertisingMediator : AbstractInitializable
{
    public abstract string MediationName { get; }

    public abstract string MediationVersion { get; }

    /// <summary>One for each type that it serves.</summary>
    public List<AdvertisingSourceBase> SupportedAdsModules { get; } = [];

    public virtual void ValidateIntegration() { }

    protected override void OnInitialized()
    {
        foreach (var source in SupportedAdsModules) source.LoadAd();
    }
}
