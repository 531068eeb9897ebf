using Spindrift.Dormant;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.PlayerData;
using Spindrift.Shop;
using Spindrift.Tools;
using static Spindrift.Tests.RewardRig;

namespace Spindrift.Tests;

public sealed class RewardShowTests
{
    static RewardController Giver => Resolver.Need<RewardController>();

    static long Owned => TestShop.Has(Currency.Coins);

    [Theory]
    [InlineData(true, 70)]
    [InlineData("a text", 70)]
    [InlineData(false, 0)]
    public void The_popup_grants_as_it_opens_unless_told_not_to_and_holds_the_counters_until_it_is_claimed(object grants, int coins)
    {
        using var game = InLobby();
        var closings = 0;
        Popups.Open<RewardPopup>(popup => popup.ObjectiveInit(Coins(70), grants), _ => closings++);
        game.Until(static () => Claim != null);
        game.Play(1);
        Assert.Equal((coins, 0), (Owned, FrozenCoins));
        Top!.onCloseButton();
        Top.onCloseButton();
        game.Play(3);
        Assert.Equal((coins, null, 1), (Owned, FrozenCoins, closings));
    }

    [Fact]
    public void A_claimed_reward_closes_while_its_icons_still_fly_and_is_counted_when_they_land()
    {
        using var game = InLobby();
        var (closings, counter) = (0, FlyingRewardDestination.Seen(Currency.Coins)!.Object.Get<CurrencyCounter>()!);
        Popups.Open<RewardPopup>(static popup => popup.ObjectiveInit(Coins(70)), _ => closings++);
        game.Until(static () => Claim != null);
        game.Play(1);
        Claim!.Click();
        game.Play(0.6f);
        Assert.Equal((null, 1, 70, 0), (Top, closings, Owned, counter.Shown));
        game.Play(0.6f);
        Assert.InRange(counter.Shown, 1, 69);
        game.Play(1);
        Assert.Equal((1, 70, null), (closings, counter.Shown, FrozenCoins));
    }

    /// <summary>In the lobby "Play" lies exactly behind "Claim".</summary>
    [Theory]
    [InlineData(6, 0.2f)]
    [InlineData(5, 0.35f)]
    public void Who_goes_on_tapping_after_a_claim_begins_no_run_until_they_have_paused(int taps, float every)
    {
        using var game = InLobby();
        Popups.Open<RewardPopup>(static popup => popup.ObjectiveInit(Coins(70)));
        game.Until(static () => Claim != null);
        game.Play(1);
        var (hand, at) = (new Hand(() => game.Step()), Claim!.Object.Box!.OnScreen.Centre);
        for (var i = 0; i < taps; i++)
        {
            hand.Tap(at, 2);
            game.Play(every - 4 * TestGame.Frame);
        }
        game.Play(1);
        Assert.NotNull(BarWindowController.Instance);
        hand.Tap(at, 2);
        game.Until(static () => LevelManager.Instance != null);
    }

    [Fact]
    public void A_reward_that_follows_while_icons_still_fly_is_not_counted_before_it_is_claimed()
    {
        using var game = InLobby();
        var counter = FlyingRewardDestination.Seen(Currency.Coins)!.Object.Get<CurrencyCounter>()!;
        foreach (var amount in (int[])[70, 1000])
        {
            Popups.Open<RewardPopup>(popup => popup.ObjectiveInit(Coins(amount)));
            game.Until(static () => Claim != null);
            game.Play(1.5f);
            Assert.Equal(0, counter.Shown);
            Claim!.Click();
            game.Play(0.6f);
        }
        game.Play(2);
        Assert.Equal(1070, counter.Shown);
    }

    [Fact]
    public void A_popup_with_nothing_to_give_or_closed_from_outside_leaves_no_counter_frozen()
    {
        using var game = InLobby();
        foreach (var told in (object[][])[[], ["nothing"], [Product()], [ShopProducts.DuelTickets[2]], [Coins(5)]])
        {
            var isOver = false;
            Popups.Open<RewardPopup>(popup => popup.ObjectiveInit(told), _ => isOver = true);
            game.Play(1);
            if (Owned > 0) Resolver.Need<IOpenPopupsRegistry>().CloseAll();
            game.Until(() => isOver);
            Assert.Null(FrozenCoins);
        }
        Assert.Equal(5, Owned);
    }

    [Fact]
    public void Two_gifts_are_granted_at_once_and_shown_in_turn_while_the_game_stands_still()
    {
        using var game = InLobby();
        List<int> answers = [];
        Time.Scale = 0;
        Resolver.Need<IRewardGiver>().Give(Coins(70), () => answers.Add(70));
        Giver.Give(Coins(5), () => answers.Add(5));
        Giver.Give("nothing", () => answers.Add(0));
        Assert.Equal((75, 0), (Owned, FrozenCoins));
        foreach (var amount in (int[])[70, 5])
        {
            game.Until(static () => Claim != null);
            Assert.Equal(amount, Assert.Single(Giver.Object.AllBelow<ResourceView>(inactive: false)).ResourceCount);
            Assert.True(Giver.BackButtonReceive());
            game.Until(() => answers.Contains(amount));
        }
        Assert.Equal([0, 70, 5], answers);
        Assert.Equal((75, null, false), (Owned, FrozenCoins, Giver.BackButtonReceive()));
    }

    [Fact]
    public void A_show_that_loses_its_scene_has_paid_and_answers_once()
    {
        using var game = InLobby();
        var answers = 0;
        Giver.Give(Coins(70), () => answers++);
        game.Play(0.2f);
        Home.Play(game);
        Assert.Equal((70, null, 1), (Owned, FrozenCoins, answers));
    }

    [Fact]
    public void A_chest_flies_in_and_opens_without_a_claim_and_without_changing_the_shared_flight()
    {
        using var game = InLobby();
        var data = new ContainerRewardData { FlyContainer = true, PresetName = FlightPresets.PopOut, scaleTo = new(3), Open = true };
        Giver.Object.Add(data.In(Box.Of(100, 100)));
        var answers = 0;
        Giver.Run(data, Coins(70), doPurchase: false, () => answers++);
        game.Until(() => answers > 0);
        game.Play(0.2f);
        Assert.Equal((0, 1, true, 1), (Owned, answers, data.IsDestroyed, Giver.Preset(FlightPresets.PopOut)!.scaleTo.X));
    }

    [Theory]
    [InlineData(true, true, 150)]
    [InlineData(false, true, 150)]
    [InlineData(false, false, 0)]
    public void A_reward_in_place_is_granted_only_when_asked_with_or_without_items(bool hasItems, bool grants, int coins)
    {
        using var game = InLobby();
        var data = new InPlaceRewardData { prepare = true, reward = true, delayBeforeReward = 0.2f };
        Giver.Object.Add(data.In(Box.Of(100, 100), hasItems ? [new InPlaceRewardItem().In(Box.Of(50, 50))] : []));
        var answers = 0;
        CoroutineRunner.Instance!.Run(Giver.RunInPlace(data, () => answers++, grants, "reward_exp_0"));
        game.Play(2);
        Claim?.Click();
        game.Until(static () => !Giver.IsBusy);
        Assert.Equal((coins, 1, hasItems, null), (Owned, answers, data.IsDestroyed, FrozenCoins));
    }
}
