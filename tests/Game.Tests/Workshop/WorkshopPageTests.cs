using Spindrift.Dormant;
using Spindrift.Lobby;
using Spindrift.Meta;
using static Spindrift.Tests.WorkshopPlay;

namespace Spindrift.Tests;

public sealed class WorkshopPageTests
{
    static UpgradeButton Damage => Page.DamageButton.m_button;

    static UpgradeButton Income => Page.IncomeButton.m_button;

    static bool IsMarked => BarController.Instance![LobbyTab.Workshop].Notice != "";

    [Theory]
    [InlineData(1, 120, false, false)]
    [InlineData(2, 119, true, false)]
    [InlineData(2, 120, true, true)]
    public void The_tab_opens_after_two_runs_and_is_marked_while_a_level_can_be_paid(int runs, int coins, bool opens, bool isMarked)
    {
        using var play = new WorkshopPlay(invent: Player(0, 0, coins: 0, runs));
        Coins = coins;
        play.Game.Step(2);
        Assert.Equal(isMarked, IsMarked);
        play.Open();
        Assert.Equal(opens, BarWindowController.Instance!.Current == LobbyTab.Workshop);
    }

    [Fact]
    public void A_press_looks_at_the_coins_again_whatever_the_button_shows()
    {
        using var play = new WorkshopPlay(invent: Player(0, 0, coins: 120));
        play.Open();
        Assert.True(Damage.CanPay && Income.CanPay);
        Damage.Click();
        Damage.Click();
        Income.Click();
        play.Game.Step();
        Assert.Equal((1, 0), (Progress.TotalLevel, Coins));
        Assert.Equal((false, true, "141", "Level 1"), (Damage.CanPay, Page.DamageButton.NotEnoughCurrency, Damage.Price, Damage.Level));
        Assert.False(Income.CanPay);
    }

    [Fact]
    public void The_rank_caps_an_upgrade_until_the_bar_reaches_the_next_rank()
    {
        using var play = new WorkshopPlay(invent: Player(10, 2, coins: 5000));
        play.Open();
        Damage.Click();
        Assert.Equal((12, false), (Progress.TotalLevel, Page.DamageButton.NotEnoughCurrency));
        Assert.Contains("Rank limit", Damage.Price);

        Income.Click();
        play.Game.Play(2);
        Assert.NotNull(ShownPrize);
        Assert.Equal((20, true), (Progress.LevelLimit, Damage.CanPay && Damage.Interactable));
    }

    [Fact]
    public void Prizes_that_were_bought_past_come_one_by_one_and_none_is_tapped_away_unseen()
    {
        using var play = new WorkshopPlay(invent: Player(0, 0, coins: 5000));
        play.Open();
        for (var i = 0; i < 7; i++) Damage.Click();
        for (var prize = 1; prize <= 2; prize++)
        {
            for (var i = 0; i < 300 && ShownPrize is null; i++) play.Game.Step();
            ShownPrize!.PressButton();
            play.Game.Play(2.1f);
            Assert.Equal(prize, Progress.PrizesReached);
            ShownPrize!.PressButton();
            play.Game.Play(0.3f);
        }
        play.Game.Play(2);
        Assert.Null(ShownPrize);
        Assert.Equal(2, Find.All<ProgressPrize>().Count(static prize => prize.IsCompleted));
        Assert.Equal(7, Find.First<PrizeTrack>()!.Level);
    }

    [Fact]
    public void A_prize_that_the_bar_did_not_reach_before_the_tab_was_left_comes_when_it_opens_again()
    {
        using var play = new WorkshopPlay(invent: Player(2, 0, coins: 166));
        play.Open();
        Damage.Click();
        play.Open(LobbyTab.Home);
        play.Game.Play(1);
        Assert.Equal((0, true), (Progress.PrizesReached, IsMarked));
        play.Open();
        play.Game.Play(1);
        Assert.NotNull(ShownPrize);
        Assert.Equal(1, UpgradeOfferManager.Instance!.BallSlot);
    }

    [Fact]
    public void Killed_in_any_frame_a_level_is_paid_once_and_its_prize_comes_once()
    {
        const int Purse = 500, Price = 229, Prize = 1000;
        var files = new MemoryStorage();
        new WorkshopPlay(files, Player(4, 4, Purse)).Dispose();
        var kills = new Kills(files);
        using (var play = new WorkshopPlay(kills.Storage))
        {
            play.Open();
            Damage.Click();
            kills.Play(play.Game, 3.5f);
            ShownPrize!.PressButton();
            kills.Play(play.Game, 0.5f);
        }

        var seen = new HashSet<(int, int, long)>();
        kills.LookAtEach((left, _) =>
        {
            using var play = new WorkshopPlay(left);
            seen.Add((Progress.TotalLevel, Progress.PrizesReached, Coins));
            play.Open();
            play.Game.Play(1.5f);
            Assert.Equal(Progress.TotalLevel == 8 ? Purse : Purse - Price + Prize, Coins);
        });
        Assert.Equal([(8, 2, Purse), (9, 2, Purse - Price), (9, 3, Purse - Price + Prize)], seen.Order());
    }

    [Fact]
    public void The_open_page_makes_no_garbage()
    {
        using var play = new WorkshopPlay(invent: Player(26, 21, coins: 2420));
        play.Open();
        play.Game.Play(2);
        Assert.Equal(0, Garbage.Of(() => play.Game.Step(30)));
    }
}
