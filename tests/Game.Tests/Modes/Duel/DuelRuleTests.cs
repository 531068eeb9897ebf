using Spindrift.App;
using Spindrift.Modes;

namespace Spindrift.Tests;

public sealed class DuelRuleTests : IDisposable
{
    readonly QuietClock _clock = new();
    readonly TestGame _game;

    public DuelRuleTests()
    {
        _game = TestGame.Start(new Devices { WallClock = _clock });
        new SpindriftApp().BeginAndLoad();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_duel_opens_with_the_eighth_run_and_one_ticket()
    {
        Duelist.Variables.SetCommonWorldKeys("W1", "LVL7", 7, save: false);
        Assert.False(Duelist.Bridge.IsUnlocked);
        Duelist.Variables.SetCommonWorldKeys("W1", "LVL8", 8, save: false);
        Assert.Equal((true, 1), (Duelist.Bridge.IsUnlocked, Duelist.Tickets));
        Duelist.Bridge.ChargeEntryFee();
        Assert.Equal((true, 0), (Duelist.Bridge.IsUnlocked, Duelist.Tickets));
    }

    [Fact]
    public void The_stake_follows_the_median_of_the_last_five_levels()
    {
        Assert.Equal((60, 90, 50), (DuelStake.Stake, DuelStake.Prize, DuelStake.DayNetCap));
        Resolver.Need<IPrefs>().SetString("duel_stake_level_income", "100;x;-4;NaN;300");
        Assert.Equal((120, 180), (DuelStake.Stake, DuelStake.Prize));
        foreach (var coins in (float[])[0, 500, 20, 700, 900]) Resolver.Need<ICampaignIncomeLog>().RecordLevelIncome(coins);
        Assert.Equal(500, DuelStake.LevelIncome);
    }

    [Fact]
    public void Wins_pay_less_as_the_day_fills_but_always_the_stake_and_midnight_loses_no_stake()
    {
        DuelStake.RecordLevelIncome(200);
        Assert.Equal([180, 160, 120], [Win(), Win(), Win()]);
        Assert.Equal([20, 0], [DuelStake.TakeKeys(25), DuelStake.TakeKeys(25)]);
        DuelStake.OnEntry();
        _clock.Begin += TimeSpan.FromDays(1);
        Assert.Equal((180, 60, 3), (DuelStake.PayoutForWin(), DuelStake.DayNet, DuelStake.TakeKeys(3)));

        static int Win()
        {
            DuelStake.OnEntry();
            return DuelStake.PayoutForWin();
        }
    }

    [Fact]
    public void A_clock_that_is_turned_to_and_fro_gives_no_day_twice()
    {
        List<(int Keys, bool HasAdTicket)> days = [];
        foreach (var turn in (int[])[0, 1, -1, 1])
        {
            _clock.Begin += TimeSpan.FromDays(turn);
            days.Add((DuelStake.TakeKeys(25), DuelAdTicket.IsOffered));
            if (DuelAdTicket.IsOffered) Resolver.Need<IPrefs>().SetString("duel_ad_ticket_day", DuelAdTicket.TodayKey);
        }
        Assert.Equal([(20, true), (20, true), (0, false), (0, false)], days);
    }

    [Fact]
    public void The_rating_moves_fast_at_first_and_by_what_was_expected()
    {
        Assert.Equal((880, 1120, 2), (DuelRating.ForBot(0.25f), DuelRating.ForBot(2), DuelRating.StrengthFor(3000)));
        Assert.Equal(36, DuelRating.RecordMatch(won: true, 1400));
        var changes = Enumerable.Range(0, 10).Select(_ => DuelRating.RecordMatch(won: false, DuelRating.Current)).ToArray();
        Assert.Equal([.. Enumerable.Repeat(-20, 9), -10], changes);
        Assert.Equal((20, 10), (DuelRating.KFactor(2400, 10), DuelRating.KFactor(2401, 10)));
    }

    [Fact]
    public void The_swing_is_shared_between_damage_and_income_as_far_as_they_have_room()
    {
        Assert.Equal((7, 5), DuelBotSwing.Split(4, 5, 9, 3, 9));
        Assert.Equal((9, 6), DuelBotSwing.Split(3, 9, 9, 3, 9));
        Assert.Equal((8, 9), DuelBotSwing.Split(3, 5, 9, 9, 9));
        Assert.Equal((0, 0), DuelBotSwing.Split(-5, 1, 9, 1, 9));
        Assert.Equal([(3, 4), (4, 3)], Enumerable.Range(0, 40).Select(_ => DuelBotSwing.Split(-3, 5, 9, 5, 9)).Distinct().Order());
    }

    [Fact]
    public void The_lead_goes_to_who_is_clearly_ahead_for_half_a_second_without_a_break()
    {
        var tracker = new DuelLeaderTracker();
        Assert.False(tracker.Tick(51, 49, 0.4f) || tracker.Tick(50, 50, 0.2f) || tracker.Tick(51, 49, 0.4f));
        Assert.True(tracker.Tick(51, 49, 0.1f));
        Assert.False(tracker.Tick(51, 49, 1) || tracker.Tick(50, 50, 1) || tracker.Tick(1, 9, 0.49f));
        Assert.Equal(DuelLeader.Player, tracker.Leader);
    }
}
