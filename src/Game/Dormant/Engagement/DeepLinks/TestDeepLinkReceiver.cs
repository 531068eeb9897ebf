using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>For testers, who find it among the services: it understands every form.</summary>
public sealed class TestDeepLinkReceiver : AbstractDeepLinkReceiver
{
    readonly string? testDeepLink;

    /// <param name="link">Reported at every check.</param>
    public TestDeepLinkReceiver(string? link = null)
    {
        testDeepLink = link;
        AddAllParsers();
        Services.Add(this);
    }

    public override string Name => "debug";

    public override void CheckForNewDeepLink()
    {
        if (!string.IsNullOrEmpty(testDeepLink)) OnNewDeepLinkReceived(testDeepLink);
    }

    /// <summary>Reports it once.</summary>
    public void SetDeeplink(string link) => OnNewDeepLinkReceived(link);
}
