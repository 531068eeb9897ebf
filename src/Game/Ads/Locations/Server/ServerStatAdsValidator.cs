namespace Spindrift.Ads;

/// <summary>Refuses ads while the server has an answer for their type, be it "true" or "false".</summary>
public sealed class ServerStatAdsValidator : BaseAdsValidator
{
    public AdsType type;

    static ServerStatAdsManager? Manager => Resolver.Find<ServerStatAdsManager>();

    public override AdValidationResult Validate() => ValidIf(Manager?.ShouldShow(type) is null);

    protected override void Initialize() => Manager?.Changed += Check;

    protected override void Release() => Manager?.Changed -= Check;
}
