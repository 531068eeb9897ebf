using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Shop;
using static Spindrift.Tests.TestDaily;

namespace Spindrift.Tests;

public sealed class DailyRewardTests
{
    static (long Keys, long Gems, long Coins, string Cards) Owned => (
        TestShop.Has(Currency.Keys), TestShop.Gems, TestShop.Has(Currency.Coins),
        string.Join(' ', CardsManager.Instance!.configCards.Select(static card => Preferences.GetInt("crd_" + card.cardName))));

    [Theory]
    [MemberData(nameof(All), MemberType = typeof(TestDaily))]
    public void Killed_while_a_day_is_settled_or_claimed_the_reward_either_waits_or_is_wholly_paid(string name)
    {
        var files = new MemoryStorage();
        using (new TestShop(files)) Mode(name).Record(Unbeaten);
        var kills = new Kills(files);
        (long, long, long, string) before, after;
        using (var game = new TestShop(kills: kills))
        {
            before = Owned;
            var mode = Mode(name);
            Pass(1);
            game.Play(0.1f);
            Assert.NotEmpty(mode.Rewards.Claim(mode.Rewards.UnclaimedReward)!.Prizes);
            game.Play(0.1f);
            after = Owned;
        }
        HashSet<bool> seen = [];
        kills.LookAtEach((copy, _) =>
        {
            using var game = new TestShop(copy, waitsForStore: false);
            var rewards = Mode(name).Rewards;
            Pass(1);
            Assert.Equal(rewards.HasUnclaimedReward ? before : after, Owned);
            seen.Add(rewards.HasUnclaimedReward);
        });
        Assert.Equal(2, seen.Count);
    }

    [Theory]
    [InlineData(Infinite, false, 45, "Gold chest + 45 keys + 10 gems")]
    [InlineData(Infinite, true, 30, "Gold chest + 30 keys + 10 gems + 1 dungeon ticket")]
    [InlineData(TimeAttack, false, 40, "Gold chest + 40 keys + 6 gems")]
    [InlineData(Duel, false, 30, "Gold chest + 30 keys + 8 gems")]
    [InlineData(Duel, true, 15, "Gold chest + 15 keys + 8 gems + 1 Time Attack ticket")]
    public void A_claim_pays_what_was_promised_once_and_keys_for_the_tickets_of_closed_modes(string name, bool open, int keys, string text)
    {
        using var game = new TestShop();
        var mode = Mode(name);
        TicketMode.Of(TicketShopKind.Dungeon).IsVisible = TicketMode.Of(TicketShopKind.TimeAttack).IsVisible = () => open;
        var result = mode.WinTheDay();
        var reward = mode.Rewards.RewardFor(result);
        Assert.Equal(text, InfiniteFormat.Reward(reward, mode.Config));
        var promised = InfiniteFormat.BlobRewards(reward, mode.Config);
        var before = promised.Select(static good => TestShop.Has(good.Resource)).ToArray();

        var grant = mode.Rewards.Claim(result)!;
        Assert.Null(mode.Rewards.Claim(result));

        Assert.Equal((keys, keys, open ? 3 : 2), (grant.Keys, result.grantedKeys, promised.Count));
        Assert.Equal(promised.Select(good => good.Amount + (good.Resource == Currency.Gems ? grant.Prizes.Total(PrizeType.GEM) : 0L)),
            promised.Select((good, i) => TestShop.Has(good.Resource) - before[i]));
    }

    [Fact]
    public void A_chest_waits_while_there_is_no_collection_for_its_cards()
    {
        using var game = Start(new Devices(), without: "CardsFeature");
        var mode = Mode(Duel);
        Assert.Null(mode.Rewards.Claim(mode.WinTheDay()));
        Assert.True(mode.Rewards.HasUnclaimedReward);
    }

    [Theory]
    [InlineData(7, 40, 5)]
    [InlineData(7, 0, 5)]
    [InlineData(150, 3, null)]
    public void When_the_rewards_have_changed_since_a_day_was_settled_its_place_decides(int place, int index, int? keys)
    {
        using var game = new TestShop();
        var mode = Mode(Duel);
        mode.Progress.AddDayResult(new() { dayKey = "2026-03-01", place = place, rewardIndex = index });
        Assert.Equal(keys, mode.Rewards.Claim(mode.Rewards.UnclaimedReward)?.Keys);
        Assert.False(mode.Rewards.HasUnclaimedReward);
    }

    [Fact]
    public void Summaries_come_newest_first_and_a_reward_that_was_only_looked_at_stays()
    {
        using var game = new TestShop();
        var mode = Mode(Duel);
        foreach (var rating in (int[])[Unbeaten, 1, 1])
        {
            mode.Record(rating);
            Pass(1);
        }
        List<string> shown = [];
        for (; mode.Rewards.DaySummaryToShow is { } result; mode.Rewards.MarkShown(result)) shown.Add(result.dayKey);
        Assert.Equal(["2026-03-04", "2026-03-03", "2026-03-02"], shown);
        Assert.Equal(["2026-03-02", "2026-03-04"], mode.Progress.DayResults.Select(static result => result.dayKey));
    }

    [Fact]
    public void A_reward_that_another_device_has_claimed_meanwhile_is_not_paid_here_too()
    {
        using var game = new TestShop();
        var (mode, prefs) = (Mode(Duel), Resolver.Need<PersistentPrefsManager>());
        var onScreen = mode.WinTheDay();
        const string key = PrefsDuelTableStateStorage.PrefsKey;
        prefs.Set(key, prefs.Get(key)!.Replace("\"claimed\":false", "\"claimed\":true"));
        Assert.Null(mode.Rewards.Claim(onScreen));
    }

    [Theory]
    [InlineData("{\"dayKey\":", true)]
    [InlineData("""{"dayKey":"never","dayRating":5,"pendingDays":[{"periodKey":"x","best":5}],"maxClaimedDayKey":"z"}""", false)]
    public void A_damaged_record_keeps_nobody_from_the_next_reward(string stored, bool isLogged)
    {
        using var game = new TestShop();
        if (isLogged) game.Game.Expect("FormatException");
        Resolver.Need<PersistentPrefsManager>().Set(PrefsDuelTableStateStorage.PrefsKey, stored);
        Assert.Equal("2026-03-02", Mode(Duel).WinTheDay().dayKey);
    }

    [Fact]
    public void A_run_that_was_left_yesterday_counts_for_yesterday_and_only_its_coins_for_today()
    {
        using var game = new TestShop();
        var (rings, time) = ((InfiniteProgress)Mode(Infinite).Progress, (TimeAttackProgress)Mode(TimeAttack).Progress);
        var (day, week) = (rings.DayKey, rings.WeekKey);
        Pass(1);
        var now = InfiniteClock.UtcNow;
        rings.RecordRecoveredRun(now, day, week, 30, 4, 50);
        time.RecordRecoveredRun(now, day, week, 30, 4, 50, countsForTables: true, "");
        foreach (var mode in (DailyRunProgress[])[rings, time])
        {
            Assert.Equal((0, 0, 50, 30), (mode.DayBest, mode.DayKeys, mode.DayCoins, mode.WeekBest));
            Assert.Equal([(day, 30)], mode.DayResults.Select(static result => (result.dayKey, result.best)));
        }

        Assert.Equal(new(99, 0, 30, true), time.RecordRun(now, 99, 4, 10, countsForTables: false, time.DayKey));
        time.RecordRun(now, 20, 7, 0, countsForTables: true, keysDayKey: day);
        time.RecordRun(now.AddMinutes(1), 20, 0, 0, countsForTables: true, "");
        Assert.Equal((20, now.Ticks, 2, 4, 60), (time.DayBest, time.DayBestUtcTicks, time.DayRuns, time.DayKeys, time.DayCoins));
    }

    [Fact]
    public void The_first_run_of_a_day_fixes_its_power()
    {
        using var game = new TestShop();
        var progress = (InfiniteProgress)Mode(Infinite).Progress;
        var level = 0;
        Assert.Equal([1, 1, 2], ((int[])[0, 1, 24]).Select(hours => progress.GetDailyPower(InfiniteClock.UtcNow.AddHours(hours),
            () => new() { coreDamageLevel = ++level, critFactor = 2 }).coreDamageLevel));
    }
}
