namespace Spindrift.Ads;

/// <summary>The ads of all locations, from <see cref="Feature.AfterLoads"/> on. Who asks earlier gets the default one.</summary>
public interface IAdProvider
{
    /// <summary>Always the same object. A name that is no location gives the ad of the default one.</summary>
    IAd GetAd(string? location);

    void RegisterWatchCompleteAction(string? location, IWatchCompleteAction action);
}

/// <summary>Runs after every finished watch at its location, until it is destroyed.</summary>
public interface IWatchCompleteAction : IAsyncAction
{
    event Action<IWatchCompleteAction>? DestroyEvent;
}
