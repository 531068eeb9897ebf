/*
 * Maps each name to a list of destinations. Destinations add and remove themselves, and flights
 * ask GetDestination for the one to use. Wake registers the container by its type, so destinations
 * that woke earlier try again in their Start.
 */
namespace Spindrift.Framework;

/// <summary>All destinations, used for rewards, flying currency and cards.</summary>
public sealed class FlyingRewardDestinationsContainer : Component
{
    /// <summary>The destinations by name, newest first.</summary>
    readonly Dictionary<string, List<FlyingRewardDestination>> _destinations = [];

    internal static FlyingRewardDestinationsContainer? Current => D.I<FlyingRewardDestinationsContainer>().Live();

    public void AddDestination(FlyingRewardDestination destination)
    {
        foreach (var name in destination.destinationNames)
        {
            if (!_destinations.TryGetValue(name, out var all)) _destinations[name] = all = [];
            all.Insert(0, destination);
        }
    }

    public void RemoveDestinaion(FlyingRewardDestination destination)
    {
        // Uses the destination's present names, so it must be called before they are replaced, as
        // Rename does; otherwise the old entries would remain.
        foreach (var name in destination.destinationNames) _destinations.GetValueOrDefault(name)?.Remove(destination);
    }

    /// <summary>Returns the newest active destination of a name, otherwise the newest one.</summary>
    public FlyingRewardDestination? GetDestination(string? name)
    {
        if (string.IsNullOrEmpty(name) || !_destinations.TryGetValue(name, out var all)) return null;
        all.RemoveAll(static destination => destination.IsDestroyed);
        // The fallback may be inactive, so callers that need a visible one must check IsActive.
        return all.Find(static destination => destination.IsActive) ?? all.FirstOrDefault();
    }

    /// <summary>
    /// Unlike GetDestination, this does not drop destroyed entries first.
    /// </summary>
    internal IReadOnlyList<FlyingRewardDestination> AllOf(string name) => _destinations.GetValueOrDefault(name) ?? [];

    protected override void Wake() => ComponentProvider.RegisterComponent(typeof(FlyingRewardDestinationsContainer), this);
}
