namespace Spindrift.Ads;

/// <summary>Provides the ad of each location. Before <see cref="Feature.AfterLoads"/> it only has the default one.</summary>
public interface IAdProvider
{
    /// <summary>The ad of a location, always the same object. An unknown name returns the default location's ad.</summary>
    IAd GetAd(string? location);

    void RegisterWatchCompleteAction(string? location, IWatchCompleteAction action);
}

/// <summary>An action that runs after every completed watch at its location, until it is destroyed.</summary>
public interface IWatchCompleteAction : IAsyncAction
{
    event Action<IWatchCompleteAction>? DestroyEvent;
}
