namespace Spindrift.Ads;

/// <summary>Requires a loaded ad that this player may see. It is also what tells a waiting button that an ad has loaded.</summary>
public sealed class IsVideoReadyAdsValidator : BaseAdsValidator
{
    bool? _lastStatus;

    /// <summary>Asked last, since it is the only rule that asks the network.</summary>
    public override int Priority => 1000;

    public override string DebugNotValidReason =>
        $"{base.DebugNotValidReason}, \thasStatus: {_lastStatus != null},\tlastStatus: {_lastStatus == true}";

    static AdvertisementManager Manager => Resolver.Need<AdvertisementManager>();

    public override AdValidationResult Validate()
    {
        _lastStatus = Manager.IsRewardedVideoReady(parameters.location);
        return _lastStatus.Value ? AdValidationResult.Valid : AdValidationResult.ProviderNotReady;
    }

    // Has the whole location validated: that asks the network at most once, and an ad shown elsewhere matters to other rules too.
    protected override void Initialize() => Manager.ReadinessChanged += InvokeStateChangedEvent;

    protected override void Release() => Manager.ReadinessChanged -= InvokeStateChangedEvent;
}
