using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Accepts links of every format from testers. It is registered as a service.</summary>
public sealed class TestDeepLinkReceiver : AbstractDeepLinkReceiver
{
    readonly string? testDeepLink;

    /// <param name="link">A link to report at every check.</param>
    public TestDeepLinkReceiver(string? link = null)
    {
        testDeepLink = link;
        parsers.AddAllParsers();
        Services.Add(this);
    }

    public override string Name => "debug";

    public override void CheckForNewDeepLink()
    {
        if (!string.IsNullOrEmpty(testDeepLink)) OnNewDeepLinkReceived(testDeepLink);
    }

    /// <summary>Reports a link once.</summary>
    public void SetDeeplink(string link) => OnNewDeepLinkReceived(link);
}
