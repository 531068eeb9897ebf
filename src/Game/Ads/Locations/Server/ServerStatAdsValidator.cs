namespace Spindrift.Ads;

/// <summary>Refuses while the server has a word on its type of ads: any word, "true" as well as "false".</summary>
public sealed class ServerStatAdsValidator : BaseAdsValidator
{
    public AdsType type;

    static ServerStatAdsManager? Manager => Resolver.Find<ServerStatAdsManager>();

    public override AdValidationResult Validate() => ValidIf(Manager?.ShouldShow(type) is null);

    protected override void Initialize() => Manager?.Changed += Check;

    protected override void Release() => Manager?.Changed -= Check;
}
