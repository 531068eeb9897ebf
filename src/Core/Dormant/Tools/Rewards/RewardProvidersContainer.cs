/*
 * Asks the registered providers for their rewards and turns the answers into views for a result
 * screen. Waking registers the container under its interface and indexes the looks by name; before
 * that no reward finds a look and the results are empty, though providers are still asked. Both
 * queries run through one gathering method and differ only in whether a provider gives its rewards
 * or just describes them.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Collects the rewards of all features for the end of a level.</summary>
public interface IRewardProvidersContainer
{
    /// <summary>Raised with the kind of reward that changed.</summary>
    event Action<string>? RewardsChanged;

    void RegisterProvider(IRewardProvider provider);

    void UnregisterProvider(IRewardProvider provider);

    /// <summary>Gives the rewards for this situation and returns what to show.</summary>
    IRewardView[] GetAndApplyAllRewards(GameState gameState);

    IRewardView[] GetAllRewards(GameState gameState);

    void InvokeRewardsChanged(string resourceName);
}

public sealed class RewardProvidersContainer : Component, IRewardProvidersContainer
{
    /// <summary>How each kind of reward looks. Kinds that are missing here are not shown.</summary>
    public List<RewardView> rewardsByType = [];

    readonly List<IRewardProvider> _rewardProviders = [];
    Dictionary<string, RewardView> _rewards = [];

    public event Action<string>? RewardsChanged;

    public void RegisterProvider(IRewardProvider provider)
    {
        if (_rewardProviders.Contains(provider)) DebugConsole.Log("provider already exists", LogLevel.Error);
        else _rewardProviders.Add(provider);
    }

    public void UnregisterProvider(IRewardProvider provider)
    {
        if (!_rewardProviders.Remove(provider)) DebugConsole.Log($"container doesn't contain {provider}", LogLevel.Error);
    }

    public IRewardView[] GetAndApplyAllRewards(GameState gameState) => Gather(provider => provider.ApplyRewards(gameState));

    public IRewardView[] GetAllRewards(GameState gameState) => Gather(provider => provider.GetRewards(gameState));

    public void InvokeRewardsChanged(string resourceName) => Events.Tell(RewardsChanged, resourceName);

    public Sprite? GetViewByName(string? resourceName) => _rewards.GetValueOrDefault(resourceName ?? "")?.image?.Sprite;

    protected override void Wake()
    {
        ComponentProvider.RegisterComponent(typeof(IRewardProvidersContainer), this);
        // Throws when two looks share a name. Looks added to the list after this aren't found,
        // since the index is built only here.
        _rewards = rewardsByType.ToDictionary(static view => view.name);
    }

    /// <summary>
    /// Filters only after the provider has answered, so a reward whose kind has no look is given
    /// without being shown. A count of 0 passes only with ShowIf0, while a count of −1 passes
    /// without it.
    /// </summary>
    IRewardView[] Gather(Func<IRewardProvider, IReadOnlyList<RewardDescription?>> ask)
    {
        var views = new List<IRewardView>();
        // Goes through a copy, so that providers may register or unregister while they are asked;
        // changes to the list take effect at the next query.
        foreach (var provider in _rewardProviders.ToArray())
        {
            if (!Life.Alive(provider)) continue;
            foreach (var reward in ask(provider))
                if (reward != null && (reward.Count != 0 || reward.ShowIf0) && _rewards.TryGetValue(reward.Name, out var view))
                    views.Add(new SimpleRewardView(view, reward));
        }
        return [.. views];
    }
}
