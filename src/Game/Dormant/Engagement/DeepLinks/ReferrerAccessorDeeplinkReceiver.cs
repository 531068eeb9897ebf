using Spindrift.Engagement;


namespace Spindrift.Dormant;

/// <summary>Reports what a phone's store passed along when it installed the game.</summary>
public sealed class ReferrerAccessorDeeplinkReceiver : AbstractDeepLinkReceiver
{
    public override string Name => "ReferrerAccessor";

    public override void CheckForNewDeepLink() => OnNewDeepLinkReceived(ReferrerAccessor.GetInstallReferrer());
}
