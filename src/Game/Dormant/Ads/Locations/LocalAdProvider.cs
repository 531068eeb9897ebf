using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Tells the views on and below its object which ad they stand for.</summary>
public interface ILocalAdProvider
{
    IAd? Ad { get; }
}

public sealed class LocalAdProvider : Component, ILocalAdProvider
{
    public string adLocation = "";

    /// <summary>Null while the game has no locations.</summary>
    public IAd? Ad => field ??= Resolver.Find<IAdProvider>()?.GetAd(adLocation);
}
