using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Meta;
using static Spindrift.Tests.ChestPlay;

namespace Spindrift.Tests;

public sealed class ChestWindowTests
{
    const int Free = 0, Common = 1, Rare = 3, Epic = 5;

    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 1)]
    public void The_first_runs_go_on_only_after_their_free_chests_and_show_no_ads(int runs, int freeChests)
    {
        using var play = new ChestPlay(runs, keys: 5);
        play.Chests.First(static chest => !chest.Offer.IsFree).PressButton();
        Assert.Equal(freeChests, play.Chests.Count(static chest => chest.Offer.IsFree));
        foreach (var chest in play.Chests.Where(static chest => chest.Offer.IsFree))
        {
            play.Play(5);
            BackKey.Press();
            Assert.False(play.Window.m_continueButton.IsShown);
            chest.PressButton();
        }
        play.Play(5);
        play.Chests[^1].PressButton();
        Assert.Equal((true, false, false), Buttons(play));
        Assert.Null(play.Shortage);
        Assert.Equal(runs, Owned.Runs);
    }

    [Theory]
    [InlineData(1, true, ChestType.COMM)]       // The contents of the first chests are fixed.
    [InlineData(3, true, ChestType.RARE)]
    [InlineData(3, false, ChestType.COMM)]
    public void A_won_run_brings_a_finer_free_chest(int runs, bool isWon, ChestType type)
    {
        using var play = new ChestPlay(runs, keys: 0, isWon: isWon);
        Assert.Equal(type, Assert.Single(play.Chests, static chest => chest.Offer.IsFree).Offer.Type);
    }

    [Fact]
    public void Too_few_keys_bring_an_offer_and_the_chest_opens_once_when_they_suffice()
    {
        using var play = new ChestPlay(runs: 3, keys: 2);
        var chest = play.Chests[Common];
        play.Play(0.1f);
        Assert.Equal(Palette.NoMoney, Price(chest).Color);
        chest.PressButton();
        var (type, cost, enough) = play.Shortage!.Value;
        enough();
        Assert.Equal((ChestType.COMM, 3, false, 2), (type, cost, chest.IsOpened, Owned.Keys));

        play.Play(1.5f);
        play.Window.m_freeKeysButton.PressButton();
        play.EndAd(isWatched: false);
        play.Window.m_freeKeysButton.PressButton();
        play.EndAd(isWatched: true);
        play.Play(2);
        Assert.Equal(("more_keys", 12, Palette.White), (play.Placement, Owned.Keys, Price(chest).Color));
        enough();
        enough();
        chest.PressButton();
        Assert.Equal((true, 9), (chest.IsOpened, Owned.Keys));

        static Label Price(ChestGroupButton chest) => chest.Object.GetBelow<Label>(inactive: false)!;
    }

    [Fact]
    public void Going_on_while_a_chest_still_rattles_loses_nothing_and_counts_the_run_once()
    {
        using var play = new ChestPlay(runs: 3, keys: 24);
        var before = Owned;
        play.Chests[Epic].PressButton();
        var (coins, gems, copies) = Totals();
        Assert.Equal((before.Coins, before.Gems), (Owned.Coins, Owned.Gems));
        play.Window.Continue();     // opens the free chest, which holds two copies and 35 coins
        play.Window.Continue();
        play.Chests[Rare].PressButton();
        play.Play(3);
        Assert.InRange(gems, 3, 6);
        Assert.Equal((6, before.Coins + coins + 35, before.Gems + gems, before.Copies + copies + 2, 4), Owned);
        Assert.Equal(SceneType.Lobby, Resolver.Need<SceneLoaderManager>().ActiveSceneType);
    }

    [Fact]
    public void The_screen_changes_after_the_coins_are_counted()
    {
        using var play = new ChestPlay(runs: 3, keys: 24);
        var counters = play.Window.Object.AllBelow<UITrackingResourceView>(inactive: false);
        var coins = counters.Find(static counter => counter.resourceName == Currency.Coins)!;
        play.Chests[Epic].PressButton();
        play.Play(3);
        play.Window.Continue();
        var shown = "";
        for (var frame = 0; frame < 900 && !coins.IsDestroyed; frame++)
        {
            shown = coins.resourceText!.Text;
            play.Play(1 / 60f);
        }
        Assert.Equal($"{Owned.Coins}", shown);
    }

    [Fact]
    public void The_ad_doubles_what_was_opened_before_it_and_the_panel_shows_the_same()
    {
        using var play = new ChestPlay(runs: 3, keys: 30);
        var before = Owned;
        play.Chests[Epic].PressButton();
        play.Play(2);
        Assert.Equal((true, true, false), Buttons(play));
        play.Play(4);
        Assert.Equal((true, true, true), Buttons(play));

        play.Chests[Rare].PressButton();            // its cards have not even come out
        var (coins, gems, copies) = Totals();
        play.Window.m_doubleButton.PressButton();
        play.EndAd(isWatched: true);
        Assert.Equal(("double_reward", (2 * coins, 2 * gems, 2 * copies)), (play.Placement, Totals()));

        play.Chests[Free].PressButton();            // the first common chest holds two copies and 35 coins
        play.Play(6);
        Assert.Equal((true, true, false), Buttons(play));
        Assert.All(Haul.Prizes, prize => Assert.Equal(prize.count, play.Window.m_collectedView.CardOf(prize)!.Count));
        play.Window.m_continueButton.PressButton();
        play.Play(2);
        Assert.Equal((6, before.Coins + 2 * coins + 35, before.Gems + 2 * gems, before.Copies + 2 * copies + 2, 4), Owned);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(5)]
    public void Who_goes_on_before_the_free_chest_is_open_is_offered_nothing_more(float seconds)
    {
        using var play = new ChestPlay(runs: 3, keys: 3);
        play.Chests[Common].PressButton();
        play.Play(seconds);
        play.Window.Continue();
        play.Chests[Epic].PressButton();
        for (; !play.Window.IsLeaving; play.Play(0.1f)) Assert.Equal((true, false, false), Buttons(play));
        Assert.Null(play.Shortage);
    }

    [Fact]
    public void The_window_stays_until_the_ad_that_doubles_its_prizes_has_ended()
    {
        using var play = new ChestPlay(runs: 3, keys: 0);
        play.Chests[Free].PressButton();
        play.Play(5);
        var (coins, _, copies) = Totals();
        play.Window.m_doubleButton.PressButton();
        play.Window.Continue();
        play.Play(3);
        play.EndAd(isWatched: true);
        Assert.Equal((2 * coins, 0, 2 * copies), Totals());
    }

    [Fact]
    public void Without_an_ad_at_its_moment_there_is_no_doubling()
    {
        using var play = new ChestPlay(runs: 3, keys: 3) { HasAds = false };
        play.Chests[Free].PressButton();
        play.Play(5);
        play.HasAds = true;
        play.Chests[Common].PressButton();
        play.Play(5);
        Assert.False(play.Window.m_doubleButton.IsShown);
    }

    [Fact]
    public void The_prizes_of_an_epic_chest_cover_neither_each_other_nor_what_is_collected()
    {
        using var play = new ChestPlay(runs: 7, keys: 18);
        foreach (var card in CardsManager.Instance!.configCards)
            play.Window.GetCollectionPositionAndPrepare(new(PrizeType.CARD, card.cardName, card.cardSprite, 1));
        play.Chests[Epic].PressButton();
        play.Play(3.2f);
        var cards = Find.All<ChestGroupPrizeCard>().ConvertAll(static card => card.Object.Box!.OnScreen);
        var tiles = Find.All<ChestGroupPrizeCardMini>().ConvertAll(static tile => tile.Object.Box!.OnScreen);
        Assert.InRange(cards.Count, 5, 6);
        Assert.All(cards, card => Assert.Single(cards, other => other.Contains(card.Centre)));
        Assert.All(cards, card => Assert.DoesNotContain(tiles, tile => tile.Cut(card) is { Width: > 0, Height: > 0 }));
    }

    [Fact]
    public void A_game_killed_in_any_frame_has_spent_its_keys_and_got_its_prizes_exactly_once()
    {
        var kills = new Kills();
        // From each frame on: what the player must have after the next start.
        var due = new List<(int Frame, (long, long, long, int, int) Owned)>();
        using (var play = new ChestPlay(runs: 3, keys: 26, kills))
        {
            var plain = Owned;
            // The free chest holds two copies and 35 coins, and is the player's whether they open it, go on or are killed.
            var before = plain with { Coins = plain.Coins + 35, Copies = plain.Copies + 2, Runs = 4 };
            due.Add((1, before));
            play.Play(1);
            Do(play.Chests[Epic].PressButton, keys: 8, seconds: 5.5f);
            Do(play.Chests[Rare].PressButton, keys: 2, seconds: 0.2f);
            play.Window.m_doubleButton.PressButton();
            Do(() => play.EndAd(isWatched: true), keys: 2, seconds: 0.2f);
            play.Window.Continue();
            play.Play(7);
            Assert.Equal(due[^1].Owned, Owned);

            void Do(Action what, int keys, float seconds)
            {
                what();
                var (coins, gems, copies) = Totals();
                due.Add((kills.Frame + 1, (keys, before.Coins + coins, before.Gems + gems, before.Copies + copies, 4)));
                play.Play(seconds);
            }
        }
        Assert.Distinct(due.Select(static step => step.Owned));
        kills.LookAtEach((files, frame) =>
        {
            for (var start = 0; start < 2 && frame > 0; start++)
            {
                using var game = TestGame.Start(new Devices { Storage = files });
                Assert.True(new SpindriftApp().BeginAndLoad());
                Assert.Equal(due.FindLast(step => step.Frame <= frame).Owned, Owned);
            }
        });
    }

    [Fact]
    public void A_game_killed_over_the_results_of_its_first_run_keeps_the_win_and_both_free_chests()
    {
        var kills = new Kills();
        (long Keys, long Coins, long Gems, int Copies, int Runs) due;
        using (var game = TestGame.Start(new Devices { Storage = kills.Storage }))
        {
            Assert.True(new SpindriftApp().BeginAndLoad());
            var run = Home.Play(game);
            while (run.CurrentRingID < run.Rings.Length) run.HitFirstRing(1e9f, null);
            Assert.True(run.IsRunFinished);
            due = Owned with { Coins = Owned.Coins + 35, Copies = Owned.Copies + 5, Runs = 1 };
            var window = Tools.RunEnd.ToChests(() => kills.Step(game))!;
            kills.Play(game, 1);
            window.Group!.m_chestButtons[1].PressButton();
            kills.Play(game, 1);
        }
        kills.LookAtEach((files, frame) =>
        {
            for (var start = 0; start < 2 && frame > 0; start++)
            {
                using var game = TestGame.Start(new Devices { Storage = files });
                Assert.True(new SpindriftApp().BeginAndLoad());
                Assert.Equal((due, true), (Owned, Resolver.Need<SimpleLevelManager>().GetLevel(0).IsCompleted));
            }
        });
    }

    [Fact]
    public void A_chest_outside_of_the_window_pays_at_once_and_its_cards_only_fade()
    {
        using var play = new ChestPlay(runs: 3, keys: 0);
        var (before, view) = (Owned, new ChestGroupPrizeView { m_isStorePrize = true });
        play.Window.Object.Add(view.In(Box.Fill()));
        var prizes = ChestPrizes.Grant(ChestType.STORE);
        var after = before with
        {
            Coins = before.Coins + prizes.Total(PrizeType.COINS), Copies = before.Copies + prizes.Total(PrizeType.CARD),
        };
        Assert.Equal(after, Owned);
        view.ShowView(prizes, default);
        play.Play(2);
        Assert.True(view.IsShowing);
        play.Play(3);
        Assert.Equal((false, 0, after), (view.IsShowing, Haul.Prizes.Count, Owned));
        Assert.Null(play.Window.m_collectedView.CardOf(prizes[0]));
    }

    [Fact]
    public void Later_runs_mix_the_same_six_chests()
    {
        using var game = TestGame.Start();
        var groups = Enumerable.Range(8, 40).Select(ChestGroups.For).Distinct().ToList();
        Assert.Equal(3, groups.Count);
        Assert.All(groups, group => Assert.Equal(ChestGroups.For(7), group.OrderBy(static chest => chest.Cost)));
    }

    static (int Coins, int Gems, int Copies) Totals() =>
        (Haul.Prizes.Total(PrizeType.COINS), Haul.Prizes.Total(PrizeType.GEM), Haul.Prizes.Total(PrizeType.CARD));

    static (bool Continue, bool Keys, bool Double) Buttons(ChestPlay play) =>
        (play.Window.m_continueButton.IsShown, play.Window.m_freeKeysButton.IsShown, play.Window.m_doubleButton.IsShown);
}
