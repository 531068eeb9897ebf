/*
 * Takes duels through a running game from search to lobby and checks what they cost, pay and leave
 * behind. A test opens a Duelist, which holds the game, and steps it with the Until methods until
 * a duel, a result or the lobby is there; Break decides who takes the rings. Tickets, Result and
 * Search tell the present state, so a value needed for a later comparison is copied first. Heard,
 * Flights and Watched plug into the game to record events and flights or to answer for an ad.
 */
using System.Numerics;
using Spindrift.Ads;
using Spindrift.App;
using Spindrift.Leaderboards;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Outside;
using Spindrift.Shop;
using Spindrift.Tools;
using static Spindrift.Tests.Duelist;

namespace Spindrift.Tests;

public sealed class DuelFlowTests
{
    /// <summary>
    /// Two duels spend the two starting tickets. The win adds 90 coins, 20 rating and a swing of 3,
    /// which the rival's levels add up to in the rematch; the loss pays nothing and puts the swing
    /// back to 0. A further rematch finds no ticket and opens the shop.
    /// </summary>
    [Fact]
    public void A_duel_leads_from_the_search_over_its_result_into_a_rematch_and_back_to_the_lobby()
    {
        using var player = new Duelist();
        var (level, coins) = (Resolver.Need<IInGameEntry>().CurrentLevelNumber, Variables.GetCurrency(Currency.Coins));
        var points = Resolver.Need<LeaderboardManager>().PlayerRp;
        Bridge.BeginSearch();
        var duel = player.UntilDuel();
        var rival = duel.CurrentOpponent!.Value.DisplayName;
        Assert.Equal(1, Tickets);
        duel.GrantEscapeKey();
        Break(int.MaxValue);
        var won = player.UntilResult().Result;
        Assert.Equal((true, 90, 1), (won.PlayerWon, won.RewardCoins, won.KeysCollectedThisRun));
        Assert.Equal((coins + 90, 1020, 3), (Variables.GetCurrency(Currency.Coins), DuelRating.Current, DuelBotSwing.Offset));
        Assert.True(Resolver.Need<LeaderboardManager>().PlayerRp > points);

        points = Resolver.Need<LeaderboardManager>().PlayerRp;
        var flights = new Flights();
        // Registered before the rematch so that coin flights are listed; none may be there before
        // Claim.
        Resolver.D!.Register<IVFXSystem>(flights);
        Result!.Rematch();
        var again = player.UntilDuel().CurrentOpponent!.Value;
        Assert.Equal((0, rival, 3), (Tickets, again.DisplayName, again.BotDamageLevel + again.BotIncomeLevel));
        Break(int.MaxValue, byBot: true);
        Assert.False(player.UntilResult().Result.PlayerWon);
        Assert.Equal((coins + 90, 0), (Variables.GetCurrency(Currency.Coins), DuelBotSwing.Offset));
        Assert.Equal(points, Resolver.Need<LeaderboardManager>().PlayerRp);

        Result!.Rematch();
        player.Until(static () => Find.First<TicketShopPopup>() is { isVisible: true });
        Assert.DoesNotContain(flights, static flight => flight.Key == Currency.Coins);
        Result!.Claim();
        player.UntilInLobby();
        Assert.Equal((level, 9, 1f), (Resolver.Need<IInGameEntry>().CurrentLevelNumber, Variables.GetCampaignRunsCount(), Time.Scale));
        player.Until(() => flights.Exists(static flight => flight.Key == Currency.Coins));
    }

    /// <summary>
    /// The single ticket is spent on the first duel, so the rematch ends at the ticket shop. The
    /// callback notes the scene it runs in, and null means it has not run. Two more seconds give a
    /// duel window time to come back, which it must not.
    /// </summary>
    [Fact]
    public void Who_lacks_the_ticket_for_a_rematch_goes_where_they_chose()
    {
        using var player = new Duelist(tickets: 1);
        player.Enter().PrematureExit();
        player.UntilResult().Rematch();
        player.Until(static () => Find.First<TicketShopPopup>() is { isVisible: true });
        TicketAccessPopup.Show(TicketShopKind.Duel);
        player.Until(static () => Find.First<TicketAccessPopup>() is { isVisible: true });
        SceneType? arrivedIn = null;
        const TicketAccessPopup.Destination chosen = TicketAccessPopup.Destination.Infinite;
        TicketAccessPopup.AddDestination(
            chosen, static () => true, () => arrivedIn = Resolver.Need<SceneLoaderManager>().ActiveSceneType);
        TicketAccessPopup.Go(chosen);
        player.Until(() => arrivedIn != null);
        player.Game.Play(2);
        Assert.Equal((SceneType.Lobby, null), (arrivedIn, DuelWindow.Current));
    }

    /// <summary>
    /// One of two tickets pays for the first duel. The search is cancelled after 1.9 seconds and
    /// the count stays at 1, so starting a search must not take a ticket yet.
    /// </summary>
    [Fact]
    public void A_cancelled_search_costs_nothing_and_after_a_duel_leads_to_the_lobby()
    {
        using var player = new Duelist();
        player.Enter().PrematureExit();
        player.UntilResult().Rematch();
        player.Until(static () => Search is { Stage: DuelSearchPopupController.State.Searching });
        player.Game.Play(1.9f);
        Search!.Cancel();
        player.UntilInLobby();
        Assert.Equal(1, Tickets);
    }

    /// <summary>
    /// No portrait can be loaded from the address, and the name holds a markup sign that has to
    /// arrive unchanged. Going back in the Found stage must not stop the duel.
    /// </summary>
    [Fact]
    public void Once_the_rival_is_found_the_duel_starts_whatever_is_pressed_and_without_a_portrait()
    {
        using var player = new Duelist();
        Bridge.BeginRematch(new DuelOpponent { DisplayName = "<b>Far", AvatarUrl = "https://localhost/none.png" });
        player.Until(static () => Search is { Stage: DuelSearchPopupController.State.Found });
        ((IWindowBackHandler)Search!).HandleBack();
        Assert.Equal("<b>Far", player.UntilDuel().CurrentOpponent!.Value.DisplayName);
    }

    [Fact]
    public void A_duel_that_cannot_be_built_gives_ticket_and_stake_back()
    {
        using var player = new Duelist();
        Bridge.ChargeEntryFee();
        Assert.Equal((1, -60), (Tickets, DuelStake.DayNet));
        Bridge.StartDuel(Bridge.PickOpponent());
        // Takes the waiting model away before the game steps on, so the duel has nothing to be
        // built from. The entry then has to be undone: Tickets returns from 1 to 2 and DayNet from
        // -60 to 0.
        DuelBridge.ConsumePendingDuelModel();
        player.Until(static () => Tickets == 2);
        player.UntilInLobby();
        Assert.Equal(0, DuelStake.DayNet);
    }

    [Fact]
    public void Nothing_moves_before_the_start_word_and_no_window_stops_it_afterwards()
    {
        using var player = new Duelist();
        // Set before Enter, as both wallets start from it.
        Preferences.Set(WorkshopKeys.StartCash, 200);
        var duel = player.Enter();
        var (countdown, start) = (Find.First<DuelCountdown>()!, duel.PlayerPosition);
        Assert.True(start.X > 1 && duel.Bot!.Position.X < -1);
        Assert.Equal((200, 200), (Variables.GetCurrency(Currency.Cash), duel.BotUpgrades!.Wallet));
        var numbers = new List<string>();
        // Checked again and again while the game steps: it notes the number, makes sure the ball
        // has not moved and opens the leave window at 2. Distinct then leaves the order of first
        // showing, with an empty text before the 3.
        player.Until(() =>
        {
            if (!countdown.IsHolding) return true;
            numbers.Add(countdown.Number);
            Assert.Equal(start, duel.PlayerPosition);
            if (countdown.Number == "2") BehaviourMenuWindows.Show<EndRoundWindow>();
            return false;
        });
        Assert.Equal(["", "3", "2", "1"], numbers.Distinct());

        // The leave window was opened at 2, so scores above 0 show that it has not paused the
        // duel.
        player.Game.Play(2);
        Assert.True(duel.PlayerScore > 0 && duel.BotScore > 0);
        Break(int.MaxValue);
        player.UntilResult();
        player.Game.Play(0.5f);
        Assert.Null(Find.First<EndRoundWindow>());
    }

    /// <summary>
    /// Nobody presses anything, so the frame limit has to cover a whole duel. The rival spends on
    /// damage and income by itself. BotScore equals BotDamage, since damage decides where no other
    /// scoring is set.
    /// </summary>
    [Fact]
    public void Left_alone_a_duel_ends_by_itself_and_who_buys_nothing_loses()
    {
        using var player = new Duelist();
        var duel = player.Begin();
        var bot = duel.BotUpgrades!;
        player.Until(() => !duel.IsActive, mostFrames: 20_000);
        var result = player.UntilResult().Result;
        Assert.Equal((false, false, result.BotDamage), (result.PlayerWon, result.WasPrematureExit, result.BotScore));
        Assert.True(bot.DamageRunLevel > 0 && bot.IncomeRunLevel > 0);
    }

    /// <summary>
    /// The second exit finds the duel already over and must not count again: one match, and the
    /// rating falls once from 1000 to 980.
    /// </summary>
    [Fact]
    public void Leaving_is_one_loss_however_far_ahead()
    {
        using var player = new Duelist();
        var duel = player.Begin();
        Break(3);
        duel.PrematureExit();
        duel.PrematureExit();
        Assert.Equal((false, 0), (player.UntilResult().Result.PlayerWon, Result!.Result.RewardCoins));
        Assert.Equal((1, 980), (DuelRating.Matches, DuelRating.Current));
    }

    [Fact]
    public void Where_last_hits_count_the_rings_decide_and_not_the_damage()
    {
        using var player = new Duelist();
        // Has to come before Enter, so that the duel starts with this scoring. With ten rings the
        // player would win 8 to 2, whatever the rival's damage of 1e12 says.
        LaunchedTest.Studio("duel", """{ "scoring": "last_hit" }""");
        var duel = player.Enter();
        var rings = duel.Rings.Length;
        Break(rings - 2);
        duel.AddDuelDamage(isBot: true, 1e12f);
        Break(2, byBot: true);
        var result = player.UntilResult().Result;
        Assert.Equal((true, rings - 2f, 2f), (result.PlayerWon, result.PlayerScore, result.BotScore));
    }

    /// <summary>
    /// The dial shows broken rings as a share of the whole, so 4 of 20 would give 0.2, compared to
    /// three decimals. Inactive objects are left out of the search, so a hidden dial or label does
    /// not count.
    /// </summary>
    [Fact]
    public void The_question_whether_to_leave_shows_how_many_rings_are_gone_and_tells_the_price()
    {
        using var player = new Duelist();
        var duel = player.Enter();
        Break(4);
        BehaviourMenuWindows.Show<EndRoundWindow>();
        player.Game.Play(1);
        var question = Find.First<EndRoundWindow>()!.Object;
        Assert.Equal(4f / duel.Rings.Length, question.AllBelow<DialFace>(inactive: false)[0].Share, 3);
        Assert.Contains(question.AllBelow<Label>(inactive: false), static label => label.Text == Loc.Get("duel_exit_question"));
    }

    [Fact]
    public void No_cash_flies_over_that_question_while_the_duel_goes_on()
    {
        using var player = new Duelist();
        player.Begin();
        var flights = (FlyingCurrency)Resolver.Need<IVFXSystem>();
        // Waits for cash in the air, so that opening the window has something to clear. The 240
        // steps after it cover cash earned while the duel runs on.
        player.Until(() => flights.IsBusy);
        BehaviourMenuWindows.Show<EndRoundWindow>();
        for (var i = 0; i < 240; i++)
        {
            player.Game.Step();
            Assert.False(flights.IsBusy);
        }
    }

    /// <summary>
    /// Flights hands world points back as screen points without a camera, so the start of the one
    /// flight can be compared directly with the ball's X.
    /// </summary>
    [Fact]
    public void Cash_flies_from_the_players_ball()
    {
        using var player = new Duelist();
        var duel = player.Begin();
        var flights = new Flights();
        Resolver.D!.Register<IVFXSystem>(flights);
        duel.CurrentRing!.Hit(0, default, default, player: true, crit: false, false, duel.m_player);
        Assert.Equal([(Currency.Cash, duel.PlayerPosition.X)], flights);
    }

    /// <summary>
    /// Thirty days and twelve won levels go by first, and the duel is not decided until an ad is
    /// ready. A loss without an ad is then due to the loss and not to a missing ad. After a win the
    /// result stays away until the ad is hidden.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_ad_comes_before_the_result_only_after_a_win(bool wins)
    {
        using var player = new Duelist(withAds: true);
        AdsGame.Wind(30 * 24 * 3600);
        for (var i = 0; i < 12; i++) AdsGame.WinLevel();
        var ads = (HouseAds)Resolver.Need<IAdNetwork>();
        player.Begin();
        player.Until(static () => Resolver.Need<InterstitialAdsManager>().IsInterstitialAvailable && AdsGame.Manager.IsAdReady("duel_win"));
        Break(int.MaxValue, byBot: !wins);
        player.Until(() => ads.IsShowing || Result != null);
        Assert.Equal((wins, wins), (ads.IsShowing, Result is null));
        if (wins) ads.Hide(AdFormat.Interstitial);
        Assert.Equal(wins, player.UntilResult().Result.PlayerWon);
    }

    [Fact]
    public void What_the_rival_does_is_not_told_as_the_players()
    {
        using var player = new Duelist();
        var duel = player.Begin();
        var heard = new Heard();
        foreach (var name in (string[])[GameplayEvents.BallBounced, GameplayEvents.RingDestroyed, GameplayEvents.BoostUsed])
            Resolver.Need<IGameEventObserverble>().Subscribe(heard, name);
        // The player's own ball is stopped, as its bounces would be heard. The rival gets a card
        // and breaks two rings, and 450 steps of 1/30 second, 15 seconds in all, must pass in
        // silence. The player's ring at the end proves that the observer does listen.
        duel.m_player.Activate(false);
        duel.GiveBot(CardsManager.Instance!.BuildFreshOfferCard(CardsManager.Instance.GetCardConfig(3), 4));
        Break(2, byBot: true);
        player.Game.Step(450, 1 / 30f);
        Assert.Empty(heard);
        Break(1);
        player.Game.Step(2);
        Assert.Equal([GameplayEvents.RingDestroyed], heard);
    }

    /// <summary>
    /// Leaving without a result must still give up the ring level: the campaign run becomes its
    /// owner, and the leave window stops time again, which it does not do in a duel.
    /// </summary>
    [Fact]
    public void After_a_duel_that_never_ended_the_campaign_is_as_ever()
    {
        using var player = new Duelist();
        player.Enter();
        ModeExit.LeaveToLobby();
        var run = Home.Play(player.Game);
        Assert.Same(run, Resolver.Need<IActiveRingLevelOwnerProvider>().Current);
        BehaviourMenuWindows.Show<EndRoundWindow>();
        Assert.Equal(0, Time.Scale);
    }

    /// <summary>
    /// The intro stops time, so after five seconds the countdown has no number yet. Hiding it lets
    /// the duel go on, and the two hints are awaited in turn.
    /// </summary>
    [Fact]
    public void The_first_duel_counts_down_after_its_explanation_and_then_shows_its_hints()
    {
        using var player = new Duelist(withTutorials: true);
        player.Enter();
        player.Game.Play(5);
        Assert.Equal((0, ""), (Time.Scale, Find.First<DuelCountdown>()!.Number));
        ModeIntroTutorial.Of(ModeIntroTutorial.Mode.Duel)!.Hide();
        player.Until(static () => Eyes.Texts().Contains(Loc.Get("duel_hint_balls")));
        player.Until(static () => Eyes.Texts().Contains(Loc.Get("duel_hint_damage")));
    }

    /// <summary>
    /// Watched answers at once, so the list fills without stepping the game. The clock moves by the
    /// time left to the reset and one second more, which lands just behind the boundary; two of
    /// three requests give a ticket.
    /// </summary>
    [Fact]
    public void The_ad_gives_one_ticket_a_day()
    {
        using var player = new Duelist(tickets: 0, withAds: true);
        Resolver.D!.Register<IRewardedManager>(new Watched());
        var answers = new List<bool>();
        DuelAdTicket.Watch(null, answers.Add);
        DuelAdTicket.Watch(null, answers.Add);
        ((QuietClock)player.Game.Game.Devices.WallClock).Begin += DuelAdTicket.TimeToReset + TimeSpan.FromSeconds(1);
        DuelAdTicket.Watch(null, answers.Add);
        Assert.Equal([true, false, true], answers);
        Assert.Equal(2, Tickets);
    }

    /// <summary>
    /// LookAtEach hands over saved storages, and each is loaded into a fresh game after the first
    /// has closed. Three outcomes are allowed: before the entry, after it with a stake of -60, and
    /// after the win with -60 + 90 = 30. A half saved entry or result would show up as a fourth.
    /// </summary>
    [Fact]
    public void Killed_at_any_moment_the_player_has_all_of_the_entry_or_none_and_all_of_the_result_or_none()
    {
        var kills = new Kills();
        long coins, keys;
        using (var player = new Duelist(kills: kills))
        {
            (coins, keys) = (Variables.GetCurrency(Currency.Coins), Variables.GetCurrency(Currency.Keys));
            kills.Play(player.Game, 1);
            Bridge.BeginSearch();
            player.UntilDuel().GrantEscapeKey();
            Break(int.MaxValue);
            player.UntilResult();
            kills.Play(player.Game, 2);
        }
        var seen = new List<(long, int, int, long, int, long, long)>();
        kills.LookAtEach((files, _) =>
        {
            using var game = TestGame.Start(new Devices { Storage = files });
            new SpindriftApp().BeginAndLoad();
            // Storages without campaign runs are passed over, so they do not add an outcome of
            // their own.
            if (Variables.GetCampaignRunsCount() == 0) return;
            seen.Add((Tickets, DuelStake.DayNet, DuelRating.Current, Resolver.Need<DuelTable>().Progress.DayRating, DuelBotSwing.Offset,
                Variables.GetCurrency(Currency.Coins) - coins, Variables.GetCurrency(Currency.Keys) - keys));
        });
        Assert.Equal([(2, 0, 1000, 0, 0, 0, 0), (1, -60, 1000, 0, 0, 0, 0), (1, 30, 1020, 1020, 3, 90, 1)], seen.Distinct());
    }

    sealed class Heard : List<string>, IGameEventObserver
    {
        public void OnNext(string eventId, GameEventsArgs gameEventArgs) => Add(eventId);
    }

    /// <summary>
    /// Notes key and start X of a flight and draws nothing, so flights can be compared as a plain
    /// list.
    /// </summary>
    sealed class Flights : List<(string Key, float X)>, IVFXSystem
    {
        public Vector2 ConvertCoordinatesWorldToScreenPoint(Vector3 world) => world.AsVector2();

        public void PlayFromScreenPosition(VFXSystemSpaceMode space, string key, Vector2 start, int count, float flight, float step) =>
            Add((key, start.X));

        public void Discard(string key) { }

        public void SetGameCamera(Camera camera) { }

        public void NotifyCollectableArrivalTiming(string key, float seconds) { }

        public void HoldCollectable(string key, float longest) { }
    }

    sealed class Watched : IRewardedManager
    {
        public bool HasReadyAds(string placement, Action? ready) => true;

        /// <summary>
        /// Calls done before it returns, as if the ad had been watched to the end.
        /// </summary>
        public void ShowRewarded(string placement, SceneObject? initiator, Action done, Action failure) => done();
    }
}
