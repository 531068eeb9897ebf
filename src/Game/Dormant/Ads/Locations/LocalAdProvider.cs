using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Provides an ad to the views on its object and below.</summary>
public interface ILocalAdProvider
{
    IAd? Ad { get; }
}

public sealed class LocalAdProvider : Component, ILocalAdProvider
{
    public string adLocation = "";

    /// <summary>The location's ad; null if the game has no ad locations.</summary>
    public IAd? Ad => field ??= Resolver.Find<IAdProvider>()?.GetAd(adLocation);
}
