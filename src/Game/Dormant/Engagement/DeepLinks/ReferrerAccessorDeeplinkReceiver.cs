using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Reports the referrer that a mobile store passed when it installed the game.</summary>
public sealed class ReferrerAccessorDeeplinkReceiver : AbstractDeepLinkReceiver
{
    public override string Name => "ReferrerAccessor";

    public override void CheckForNewDeepLink() => OnNewDeepLinkReceived(ReferrerAccessor.GetInstallReferrer());
}
