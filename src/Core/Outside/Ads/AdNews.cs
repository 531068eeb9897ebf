namespace Spindrift.Core;

/// <summary>One thing that an ad network has to tell.</summary>
public sealed record AdNews(AdFormat Format, AdHappening What, AdInfo? Info = null, AdError? Error = null);

public enum AdHappening
{
    Loaded,
    LoadFailed,

    /// <summary>Not of a banner, which is known to be seen by its revenue.</summary>
    Displayed,
    DisplayFailed,
    Clicked,
    RevenuePaid,

    /// <summary>Before the ad is hidden, or a moment after.</summary>
    ReceivedReward,
    Hidden,
}

/// <param name="Revenue">In dollars.</param>
/// <param name="TestName">The group of a test that the network makes with this unit; null without one.</param>
public sealed record AdInfo(
    string AdUnitIdentifier, string NetworkName, string CreativeIdentifier, double Revenue,
    string Placement = "", string NetworkPlacement = "", string DspName = "", string? TestName = null);

public sealed record AdError(int Code, string Message);
