namespace Spindrift.Core;

/// <summary>One report of an ad network.</summary>
public sealed record AdNews(AdFormat Format, AdHappening What, AdInfo? Info = null, AdError? Error = null);

public enum AdHappening
{
    Loaded,
    LoadFailed,

    /// <summary>The ad is on the screen. Not reported for banners, whose revenue shows that they were seen.</summary>
    Displayed,
    DisplayFailed,
    Clicked,
    RevenuePaid,

    /// <summary>The player has earned the reward. Comes before the ad is hidden or a moment after.</summary>
    ReceivedReward,
    Hidden,
}

/// <param name="Revenue">Revenue in dollars.</param>
/// <param name="TestName">The group of a test that the network runs on this ad unit; null without one.</param>
public sealed record AdInfo(
    string AdUnitIdentifier, string NetworkName, string CreativeIdentifier, double Revenue,
    string Placement = "", string NetworkPlacement = "", string DspName = "", string? TestName = null);

public sealed record AdError(int Code, string Message);
