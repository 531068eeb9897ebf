/*
 * Tests the container that collects rewards from the registered providers for a game state. It
 * leaves out what cannot be shown and fills in missing translation keys from rewardsByType.
 * Reading the rewards must not grant them: only GetAndApplyAllRewards calls ApplyRewards on the
 * providers.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class RewardTests
{
    sealed class Provider(params RewardDescription?[] rewards) : IRewardProvider
    {
        /// <summary>
        /// Counts the calls of ApplyRewards, which is how the test tells granting from mere
        /// reading.
        /// </summary>
        public int Given;

        public IReadOnlyList<RewardDescription?> ApplyRewards(GameState gameState)
        {
            Given++;
            return GetRewards(gameState);
        }

        public IReadOnlyList<RewardDescription?> GetRewards(GameState gameState) => gameState == GameState.Win ? rewards : [];
    }

    [Fact]
    public void Rewards_of_all_features_are_shown_when_there_is_something_to_show()
    {
        var container = new RewardProvidersContainer
        {
            rewardsByType = [new() { name = "coins", translationKey = "coins_key" }, new() { name = "gems", translationKey = "gems_key" }],
        };
        using var game = TestGame.Start(() => new SceneObject { container });
        game.Expect("provider already exists");
        Assert.Same(container, D.I<IRewardProvidersContainer>());
        Assert.Empty(container.GetAllRewards(GameState.Win));
        // Only the coins survive: the gems have a count of 0 and the null is skipped. The empty
        // key of the coins becomes coins_key.
        var first = new Provider(new("coins", 5, "", RewardType.Default, false), new("gems", 0, "", RewardType.Default, false), null);
        // These gems are shown in spite of their 0 and keep their own key. The unknown reward is
        // dropped although it has a count, as rewardsByType does not list it.
        var second = new Provider(new("gems", 0, "own_key", RewardType.Ads, true), new("unknown", 9, "", RewardType.Default, false));
        container.RegisterProvider(first);
        container.RegisterProvider(second);
        // The second registration is only logged. Otherwise the coins would appear twice below.
        container.RegisterProvider(first);
        Assert.Equal("::provider already exists", game.Log[^1].Text);

        var shown = container.GetAllRewards(GameState.Win).Select(r => (r.Name, r.Count, r.TranslationKey, r.Type, r.Multiplier));
        Assert.Equal([("coins", 5, "coins_key", RewardType.Default, 1), ("gems", 0, "own_key", RewardType.Ads, 1)], shown);
        Assert.Empty(container.GetAllRewards(GameState.Prelose));
        Assert.Equal(0, first.Given);
        container.UnregisterProvider(second);
        Assert.Single(container.GetAndApplyAllRewards(GameState.Win));
        Assert.Equal((1, 0), (first.Given, second.Given));
    }
}
