using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Shop;
using static Spindrift.Tests.Delver;
using Entry = Spindrift.Modes.DungeonEntryState;

namespace Spindrift.Tests;

/// <summary>The staged dungeon as the cohort without the map has it.</summary>
public sealed class StagedDungeonTests
{
    static DungeonManager Dungeon => Resolver.Need<DungeonManager>();

    static DungeonEntries Entries => Dungeon.Entries;

    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    static (int Copies, long Gems, long Keys) Goods => (Copies, Entries.Gems, Variables.GetCurrency(Currency.Keys));

    [Fact]
    public void A_run_is_played_by_presses_over_dangerous_routes_to_its_chest_and_back_to_the_gate()
    {
        using var player = new Delver(isStaged: true);
        Assert.True(!DungeonGameMode.IsMap && ModeTickets.IsOpen(ModeTickets.Dungeon));
        DungeonWindow.Show();
        foreach (var name in (string[])["Difficulty2", "StartButton"]) player.Until(() => player.Tap(name));
        foreach (var answer in (string[])["Second", "First", "Second", "First"])
        {
            ClearStage(player);
            player.Until(() => player.Tap(answer));
            player.Until(static () => Find.All<UpgradeOfferCard>().Exists(static card => card.CanBePressed));
            player.Until(() =>
            {
                Find.All<UpgradeOfferCard>().Find(static card => card.CanBePressed)?.PressButton();
                return LevelManager.Instance is { IsActive: true };
            });
        }
        var (run, before) = (Dungeon.CurrentRun!, Goods);
        Assert.Equal(("Dungeon 5/5 · Risk 2", true), (run.HudTitle, run.CurrentStage.isBoss));
        ClearStage(player);
        player.Until(static () => OpenPopups.Current.TopWindow is InfiniteRewardPopup);
        player.Until(() => player.Tap("Again"));
        player.Until(static () => IsInLobby && DungeonWindow.Current != null);

        var grant = Dungeon.LastGrant!;
        Assert.Equal(("gold", 10, 1, 2), (grant.ChestView, grant.RiskKeys, Dungeon.Progress.WeekPoints, DungeonWindow.Current!.Difficulty));
        Assert.Equal(
            (before.Copies + grant.Prizes.Total(PrizeType.CARD), before.Gems + grant.Prizes.Total(PrizeType.GEM), before.Keys + 10), Goods);
        Assert.Equal(Entry.Ad, Entries.State);

        const string Stage = "stage_end route boost_pick";
        Assert.Equal($"run_start {Stage} {Stage} {Stage} stage_end boost_pick stage_end run_end",
            string.Join(' ', player.Reports.Select(static report => report.Name)));
        Assert.Equal("2 free", player.Told("run_start", "difficulty", "entry"));
        Assert.Equal("1 True False", player.Told("stage_end", "stage", "cleared", "dangerous"));
        Assert.Equal("2 True", player.Told("route", "stage", "dangerous"));
        Assert.Equal("True False 5 2", player.Told("run_end", "won", "exited", "stage", "risk"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_run_that_is_left_pays_nothing_and_bars_no_other(bool isBetweenStages)
    {
        using var player = new Delver(isStaged: true);
        Entries.Start(0, null);
        player.Until(static () => LevelManager.Instance is { IsActive: true });
        if (isBetweenStages)
        {
            ClearStage(player);
            ModeExit.LeaveToLobby();
        }
        else
        {
            LevelManager.Instance!.ExitLevelFromMenu();
            player.Until(() => player.Tap("Second"));
        }
        player.Until(static () => IsInLobby);
        player.Game.Play(2);
        Assert.Equal((Entry.Ad, null, 0, null), (Entries.State, Dungeon.LastGrant, Dungeon.Progress.Wins, DungeonWindow.Current));
        Assert.Null(Find.First<DungeonChoicePopup>());
    }

    [Fact]
    public void Entries_go_from_free_over_ad_and_ticket_up_the_ladder_of_gems_and_begin_anew_each_day()
    {
        using var player = new Delver(isStaged: true);
        Variables.AddCurrency(DungeonEntries.TicketKey, 1, save: true);
        Variables.For("test").AddCurrency(Currency.Gems, 95 - Entries.Gems, save: true);
        Assert.Equal("free", Entries.ConsumeForRun(1));
        Assert.False(Dungeon.StartRun(1, ignoreEntryCost: false));

        player.SkipsAds = true;
        Entries.Start(1, null);
        Assert.Equal(Entry.Ad, Entries.State);
        (player.SkipsAds, player.HasAds) = (false, false);
        Entries.Start(1, null);
        Assert.Equal((Entry.Ticket, 1), (Entries.State, Entries.Tickets));
        player.HasAds = true;
        Entries.Start(1, null);
        Assert.Equal((Entry.Paid, null), (Entries.State, Dungeon.CurrentRun));      // its window is not open
        Assert.Equal("ad", Entries.ConsumeForRun(1));

        foreach (var (method, gemsLeft) in ((string, long)[])[("ticket", 95), ("gems", 85), ("gems", 65), ("gems", 35), ("gems", 5)])
        {
            // The launch fails, and the second press must not pay again.
            for (var press = 0; press < 2; press++)
            {
                Entries.Start(1, null);
                DungeonManager.NotifyLaunchFailed();
            }
            Assert.Equal((method, 0, gemsLeft), (Entries.ConsumeForRun(1), Entries.Tickets, Entries.Gems));
        }
        Entries.Start(1, null);
        Assert.Equal((Entry.Gems, 5), (Entries.State, Entries.Gems));

        DateTimeProvider.UtcNow = DateTimeProvider.UtcNow.AddDays(-1);
        Assert.Equal(Entry.Gems, Entries.State);
        DateTimeProvider.UtcNow = DateTimeProvider.UtcNow.AddDays(2);
        Assert.Equal((Entry.Free, 10), (Entries.State, Entries.GemPrice));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_failed_launch_costs_nothing_and_brings_back_the_window_of_its_own_dungeon_only(bool isStaged)
    {
        using var player = new Delver(isStaged: isStaged);
        Assert.True(isStaged ? Dungeon.StartRun(1, ignoreEntryCost: false) : Map.StartAttempt() && Map.LaunchSelected());
        DungeonManager.ConsumePendingLaunch();
        player.Until(static () => IsInLobby && (DungeonWindow.Current != null || DungeonMapWindow.Current != null));
        Assert.Equal((isStaged, !isStaged), (DungeonWindow.Current != null, DungeonMapWindow.Current != null));
        DungeonMapWindow.Current?.Close();
        player.Game.Play(2);
        Assert.Equal((isStaged, Entry.Free), (DungeonWindow.Current != null, Entries.State));
    }

    [Fact]
    public void Killed_at_the_gate_a_ticket_is_kept_or_is_an_entry_or_has_been_played()
    {
        var kills = new Kills();
        using (var player = new Delver(kills.Storage, isStaged: true))
        {
            Entries.ConsumeForRun(1);
            Dungeon.Progress.MarkPaid("ad");
            Entries.ConsumeForRun(1);
            Variables.AddCurrency(DungeonEntries.TicketKey, 1, save: true);
            kills.Step(player.Game, 3);
            Entries.Start(1, null);
            player.Until(() =>
            {
                kills.Step(player.Game);
                return Dungeon.CurrentRun!.IsStarted;
            });
            kills.Step(player.Game, 3);
        }
        HashSet<(long, bool, int)> seen = [];
        kills.LookAtEach((files, _) =>
        {
            using var player = new Delver(files, isStaged: true);
            if (Dungeon.Progress.Runs > 0) seen.Add((Entries.Tickets, Entries.State == Entry.Paid, Dungeon.Progress.Runs));
        });
        Assert.Equal([(0, false, 3), (0, true, 2), (1, false, 2)], seen.Order());
    }

    [Fact]
    public void Killed_as_the_guardian_falls_chest_keys_and_win_are_there_together_and_only_once()
    {
        var kills = new Kills();
        (int, long, long) before, after;
        using (var player = new Delver(kills.Storage, isStaged: true))
        {
            Assert.True(Dungeon.StartRun(2, ignoreEntryCost: false));
            var run = Dungeon.CurrentRun!;
            IDungeonStageSession stage = run;
            stage.OnStageStarted();
            while (!run.IsLastStage)
            {
                stage.OnStageCleared(default);
                for (var press = 0; press < 2; press++) run.ContinueWithRoute(dangerous: true);
            }
            before = Goods;
            Saving.Now();
            kills.Step(player.Game);
            for (var report = 0; report < 2; report++) stage.OnStageCleared(default);
            kills.Step(player.Game, 3);
            after = Goods;
            Assert.Equal(before.Item3 + 15, after.Item3);
        }
        HashSet<int> wins = [];
        kills.LookAtEach((files, _) =>
        {
            using var player = new Delver(files, isStaged: true);
            wins.Add(Dungeon.Progress.Wins);
            Assert.Equal((Dungeon.Progress.Wins == 1 ? after : before, false), (Goods, Entries.IsBusy));
        });
        Assert.Equal([0, 1], wins.Order());
    }

    static void ClearStage(Delver player)
    {
        player.Until(static () => LevelManager.Instance is { IsActive: true });
        Assert.False(ExperianceController.Instance!.AcceptsExperiance());
        BreakRings();
        player.Until(static () => LevelManager.Instance!.IsRunFinished);
    }
}
