namespace Spindrift.Ads;

/// <summary>An ad that something may stand in for, so that it is available also while none can be shown.</summary>
public interface ISkipItAbleAd : IAd
{
    /// <summary>The ad itself is valid, whatever may stand in for it.</summary>
    bool AdState { get; }
}
