/*
 * Checks the rules behind the bonuses mostly on models and saved data: when a day begins, who gets
 * bonuses, how rewards are drawn and what happens to damaged saves. Most tests stay at level 1,
 * where the boxes are still locked, and talk to the manager or user data directly. Several feed
 * their own JSON to a model or to the manager and write preferences by hand, to reach states that
 * play would reach slowly or not at all.
 */
using Spindrift.Dormant;
using Spindrift.LiveOps;
using Spindrift.Shop;
using static Spindrift.Tests.BonusPlay;

namespace Spindrift.Tests;

public sealed class BonusRuleTests
{
    [Fact]
    public void The_next_day_begins_at_the_reset_hour_and_waits_for_a_clock_that_was_set_back()
    {
        using var play = new BonusPlay(level: 1);
        var data = Manager.GetBonusModel(RandomDailyBonusModel.Kind)!.userData;
        // Available means that the day is unclaimed, unlocked that the level suffices; at level 1
        // the first holds without the second.
        Assert.Equal((true, false), (data.IsAvailable, data.IsUnlocked));
        // Each row gives the hour of the claim, the days and hour to move to, and whether a bonus
        // is available then. A claim at 7.9 belongs to the day before the reset, so 8.01 on the
        // same date opens a new one, while a claim at 8.01 lasts until eight the next morning. The
        // last row sets the clock back three days, which must not open anything.
        foreach (var (claimed, days, hour, waits) in (ReadOnlySpan<(double, int, double, bool)>)
            [(7.9, 0, 7.99, false), (7.9, 0, 8.01, true), (8.01, 1, 7.99, false), (8.01, 1, 8.01, true), (12, -3, 12, false)])
        {
            // Moves well past the previous row, so that its claim does not affect this one.
            WindTo(5, claimed);
            data.OnBonusReceived();
            WindTo(days, hour);
            // A calendar model made from an empty document gives the same answer, as the boxes and
            // the calendar share the saved time of the claim.
            Assert.Equal((waits, waits), (data.IsAvailable, new DailyBonusModel(Json("{}")).userData.IsAvailable));
        }
    }

    [Fact]
    public void Who_installed_too_late_has_no_bonuses_until_the_date_moves_and_then_keeps_them()
    {
        using var play = new BonusPlay();
        // Clears the saved permission; otherwise the early date below could not turn the bonuses
        // off.
        Prefs.SetInt("BonusesEnabled", 0);
        Assert.False(IsEnabledWith(2001));
        var answers = 0;
        Manager.TryShowPopup(() => answers++);
        Manager.OpenBonusPopup(RandomDailyBonusModel.Kind);
        play.NothingOpens();
        // The caller is answered exactly once even though no popup opens, so whoever waits for the
        // answer can go on.
        Assert.Equal(1, answers);

        Assert.True(IsEnabledWith(2036));
        // The same early date that refused the player before no longer does, since permission once
        // given is kept.
        Assert.True(IsEnabledWith(2001));
        play.Await<RandomDailyBonusPopup>().ClosePopup();
        play.NothingOpens();

        static bool IsEnabledWith(int year)
        {
            // The install date is compared with the given year. The unknown type must not stop the
            // document from being applied; the boxes still open afterwards.
            Manager.Apply(Json($$"""{ "hideForInstallsAfter": "{{year}}-01-01 00:00:00", "bonusModels": [{ "type": "Unknown" }] }"""));
            return Manager.BonusesEnabled;
        }
    }

    [Fact]
    public void Who_changes_cohorts_loses_the_old_kind_with_its_button_and_gets_the_new_one()
    {
        using var play = new BonusPlay(Calendar);
        WindTo(1, 12);
        play.Await<DailyBonusPopup>().ClosePopup();
        play.Settle();
        Assert.True(Find.First<DailyBonusButton>() is { IsOn: true });

        // The group is switched while the game runs, so both the model and the button of the
        // calendar have to go without a restart.
        Resolver.Need<Engagement.FocusGroupController>().SwitchFocusGroup($"{Weeks}");
        play.Await<WeeklyDailyBonusPopup>().ClosePopup();
        play.Settle();
        play.NothingOpens();
        Assert.Null(Manager.GetBonusModel(DailyBonusModel.Kind));
        Assert.False(Find.First<DailyBonusButton>() is { IsOn: true });
    }

    [Fact]
    public void Rows_are_drawn_by_weight_and_level_and_no_day_repeats_itself()
    {
        using var play = new BonusPlay(level: 1);
        // Names are built from group, day and place: a_0_1 is the second entry of the first day of
        // "a", whose resource does not exist.
        play.Shop.Game.Expect("a_0_1 is left out");
        var model = new DailyBonusModel(Json("""
            { "rewardGroups": [
              { "name": "a", "levelEnd": 9, "rewards": [["SOF2=1", "nothing=1", "SOF2=2"], ["HAR1=1"]] },
              { "name": "b", "levelStart": 5, "levelEnd": 9, "weight": 3, "rewards": [["SOF2=3"], ["HAR1=2"]] },
              { "name": "legacy", "weight": 0, "rewards": [["SOF2=4"], ["HAR1=3"]] } ] }
            """));
        var drawn = Enumerable.Range(0, 1000).Select(_ => model.rewardGroups.GetRandomBonusRewardGroup(5)!.name).ToArray();
        // At level 5 both "a" and "b" fit. With weight 3 against the unstated weight of "a", "b"
        // is expected about 750 times in 1000, and the range allows 50 either way.
        Assert.InRange(drawn.Count(static name => name == "b"), 700, 800);
        Assert.DoesNotContain("legacy", drawn);
        // Level 10 is past the end of the other two, so the group of weight 0 is used when nothing
        // else fits.
        Assert.Equal("legacy", model.rewardGroups.GetRandomBonusRewardGroup(10)!.name);

        var data = model.dailyUserData;
        // At level 1 "a" is the one weighted group that fits. Its first day has two usable
        // entries, so the roll must switch between them, while the second day has a single entry
        // and may repeat.
        for (var (row, before) = (0, ""); row < 10; row++, before = data.Row[0].Name)
        {
            data.RollNewRewards();
            Assert.NotEqual(before, data.Row[0].Name);
            Assert.Equal("a_1_0", data.Row[1].Name);
        }
        // The saved row needs one valid place for each of the two days. These have too few or too
        // many, a place out of range, or no number. "2,0" is out of range because the entry left
        // out shortens the first day to two.
        foreach (var damaged in (string[])["0", "2,0", "0,x", "-1,0", "0,0,0"])
        {
            Prefs.Set("DailyBonusSelectedRewards", damaged);
            Assert.Empty(data.Row);
        }
        Prefs.Set("DailyBonusSelectedRewards", "0,0");
        Prefs.Set("DailyBonusSelectedRewardGroup", "");
        Assert.Equal("legacy_0_0", data.Row[0].Name);
    }

    [Fact]
    public void The_boxes_grow_richer_for_who_is_stuck_and_a_saved_draw_that_fits_nothing_is_made_anew()
    {
        using var play = new BonusPlay(level: 1);
        var data = (RandomDailyBonusUserData)Manager.GetBonusModel(RandomDailyBonusModel.Kind)!.userData;
        // Without progress in the level, the first four draws come from the small group, the next
        // five from the middle one and those after from the large one.
        Assert.Equal("ssssmmmmmlllllll", string.Concat(Enumerable.Range(0, 16).Select(_ => GroupAfter(""))));
        OfferPlay.ReachLevel(2);
        // A save reads as group and place, counted from zero. "2,1" fits and is kept, hence the
        // "l" even right after a new level; "3,0" has no such group, "2,3" no such place and "x"
        // no numbers, so a new draw is made, again from the small group.
        Assert.Equal("slsss", string.Concat(((string[])["", "2,1", "3,0", "2,3", "x"]).Select(GroupAfter)));

        char GroupAfter(string saved)
        {
            Preferences.Set("RandomDailyBonusSavedReward", saved);
            // The letter after the prefix is the first of the group's name, which is enough to
            // tell the groups apart.
            return data.RollNewReward().Product!.Name["random_daily_".Length];
        }
    }

    /// <summary>
    /// The first row is complete. The second lacks the reset hour and the third the weight, and
    /// either gap means that there is no model.
    /// </summary>
    [Theory]
    [InlineData(""" "resetHour": 8, "availableFromLevel": 1 """, """ "weight": 1, "reward": ["SOF2=1"] """, true)]
    [InlineData(""" "availableFromLevel": 1 """, """ "weight": 1, "reward": ["SOF2=1"] """, false)]
    [InlineData(""" "resetHour": 8, "availableFromLevel": 1 """, """ "reward": ["SOF2=1"] """, false)]
    public void Boxes_need_hour_level_and_weights_but_one_group_is_enough(string keys, string reward, bool works)
    {
        using var play = new BonusPlay(Weeks, level: 1);
        Manager.Apply(Json($$"""
            { "bonusModels": [{ "type": "RandomDailyBonus", "parameters": {
              {{keys}}, "rewardGroups": [{ "rewards": [{ {{reward}} }] }] } }] }
            """));
        // A count of 20 at the current level would call for a richer group; with a single group in
        // the document the draw must make do with that one.
        Prefs.Set("RandomDailyBonusLastUserLevelAndCounter", "1,20");
        Prefs.Set("RandomDailyBonusLastUserCompletedQuests", "0");
        // Stays null when the model was refused, which is what the incomplete rows expect.
        var data = Manager.GetBonusModel(RandomDailyBonusModel.Kind)?.userData as RandomDailyBonusUserData;
        Assert.Equal(works ? "random_daily_noname_0" : null, data?.RollNewReward().Product!.Name);
    }

    [Fact]
    public void Every_product_that_the_document_names_exists()
    {
        using var play = new BonusPlay(Weeks, level: 1);
        var weeks = (WeeklyBonusModel)Manager.GetBonusModel(WeeklyBonusModel.Kind)!;
        Assert.All(weeks.rewardProducts, Assert.NotNull);
        // Each mark holds exactly one kind of resource.
        Assert.All(weeks.progressRewardProducts, static mark => Assert.Single(mark!.Amounts()));
        var gifts = Resolver.Need<GameParameters>().Data["gifts"]["rewards"];
        Assert.All(Enumerable.Range(0, gifts.Count), i => Assert.NotNull(Products.Named(gifts.GetString(i, ""))));
    }

    [Fact]
    public void Collected_lives_are_emptied_once_for_all_the_days_that_were_missed_and_again_at_eight()
    {
        using var play = new BonusPlay(level: 1);
        var (resources, refreshes) = (Resolver.Need<BaseResourcesController>(), 0);
        var lives = resources.GetResourceByName("collectableLife")!.ResourceUserData!;
        Resolver.Need<BonusRefresher>().RefreshEvent += () => refreshes++;
        // The rows give days, hour, lives left and refreshes so far. Three days on at 7.5 several
        // resets were missed, yet one refresh makes up for them. At 7.9 the new life stays, and at
        // 8.01 the next reset takes it.
        foreach (var (days, hour, left, count) in (ReadOnlySpan<(int, double, long, int)>)[(3, 7.5, 0, 1), (0, 7.9, 1, 1), (0, 8.01, 0, 2)])
        {
            // A life is put back before the clock moves, so that a 0 afterwards proves that it was
            // emptied in this step.
            resources.SetResourceValue("collectableLife", 1);
            WindTo(days, hour);
            play.Shop.Play(2.5f);
            Assert.Equal((left, count), (lives.Value, refreshes));
        }
    }
}
