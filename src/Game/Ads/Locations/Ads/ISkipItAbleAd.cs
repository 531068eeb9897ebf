namespace Spindrift.Ads;

/// <summary>An ad that can be replaced, such as by a ticket, so it may be available while no ad can be shown.</summary>
public interface ISkipItAbleAd : IAd
{
    /// <summary>Whether the ad itself is available, leaving aside what could replace it.</summary>
    bool AdState { get; }
}
