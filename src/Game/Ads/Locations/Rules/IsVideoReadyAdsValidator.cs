namespace Spindrift.Ads;

/// <summary>An ad is loaded, and this player may get it. Without this rule nobody tells a waiting button that one has come.</summary>
public sealed class IsVideoReadyAdsValidator : BaseAdsValidator
{
    bool? _lastStatus;

    /// <summary>Last: it is the only question that goes to the network.</summary>
    public override int Priority => 1000;

    public override string DebugNotValidReason =>
        $"{base.DebugNotValidReason}, \thasStatus: {_lastStatus != null},\tlastStatus: {_lastStatus == true}";

    static AdvertisementManager Manager => Resolver.Need<AdvertisementManager>();

    public override AdValidationResult Validate()
    {
        _lastStatus = Manager.IsRewardedVideoReady(parameters.location);
        return _lastStatus.Value ? AdValidationResult.Valid : AdValidationResult.ProviderNotReady;
    }

    // The whole location is judged again: the network is asked once at most, and an ad shown elsewhere counts for the other rules.
    protected override void Initialize() => Manager.ReadinessChanged += InvokeStateChangedEvent;

    protected override void Release() => Manager.ReadinessChanged -= InvokeStateChangedEvent;
}
