using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class ModeRunTests
{
    [Fact]
    public void An_endless_run_takes_its_rings_from_a_stream_and_ends_with_it()
    {
        using var play = new Play();
        var mode = new Endless { Left = 20 };
        play.Run.SetInfiniteSession(mode);
        play.World.SetInt("Cash", 80);
        play.Start(Play.Rings(3));
        Assert.Equal(80, play.World.GetCurrency(Currency.Cash));
        play.Game.Step();
        Assert.Equal(6, play.Run.Rings.Length);
        Assert.Equal(3 + 5 * 0.5f, play.Run.GetOuterRingScale(), 3);

        play.Escape();
        play.Hit(1000, crit: true);
        play.Escape();
        Assert.Equal(["started", "passed 1", "escape key", "passed 2", "passed 3", "escape key"], mode.Told);
        Assert.Equal((0, 5), (play.World.GetCurrency(Currency.Coins), play.World.GetCurrency(Currency.Keys)));
        Assert.Equal(1 + 3 * 0.5f, mode.Coins);

        for (var i = 3; i < 23; i++)
        {
            Assert.Equal(i, play.Run.RingsPassed);
            Assert.InRange(play.Run.Rings.Length, 1, 9);
            play.Escape();
        }
        Assert.True(play.Run.IsRunFinished);
        Assert.DoesNotContain("finished", mode.Told[^1]);
        Assert.InRange(play.Run.Object.Find("Rings")!.Children.Count, 6, 13);
        Assert.Empty(play.Game.Log);
    }

    [Fact]
    public void New_rings_keep_their_distance_while_others_still_appear()
    {
        using var play = new Play();
        play.Run.SetInfiniteSession(new Endless { Left = 20 });
        var rings = Play.Rings(6);
        foreach (var ring in rings) ring.space = 0.1f;
        play.Start(rings);
        for (var i = 0; i < 6; i++)
        {
            play.Escape();
            play.Game.Step(4);
        }
        play.Game.Play(1);
        Assert.All(
            play.Run.Rings.Zip(play.Run.Rings.Skip(1)), pair => Assert.Equal(0.5f, pair.Second.Scale - pair.First.Scale, 0.01f));
    }

    [Fact]
    public void Staying_inside_one_ring_makes_it_close_in()
    {
        using var play = new Play();
        var mode = new Endless { Left = 20 };
        play.Run.SetInfiniteSession(mode);
        var ring = Play.Ring(scale: 9);
        (ring.useDecreaseScale, ring.decreaseSpeed) = (true, 0.1f);
        play.Start(ring, Play.Ring(scale: 10));
        play.Game.Play(1.9f);
        Assert.Equal(8.8f, play.Run.Rings[0].Scale, 1);
        play.Game.Play(1.1f);
        Assert.Equal(8.8f - 0.5f, play.Run.Rings[0].Scale, 1);
        play.Escape();
        play.Game.Play(1);
        Assert.Equal(10, play.Run.Rings[1].Scale, 3);
    }

    [Fact]
    public void Giving_up_an_endless_run_pays_what_the_mode_says()
    {
        using var play = new Play();
        var mode = new Endless { Left = 20 };
        play.Run.SetInfiniteSession(mode);
        play.Start(Play.Rings(3));
        play.Escape();
        play.Run.DestroyPlayer("crush");
        play.Game.Play(0.8f);
        Assert.Equal("window 5", play.World.Told[^1]);
        play.Run.ContinueWithRevive();
        play.Game.Play(0.5f);
        play.Run.PrematureExit();
        Assert.Equal("finished left revives 1", mode.Told[^1]);
        Assert.Equal(("77", "1"), (play.World.Events["run_finished"]!["coinsEarned"], play.World.Events["run_finished"]!["stageReached"]));
        Assert.Equal(77, play.World.GetInt("CoinEarn", 0));
        Assert.DoesNotContain(play.World.Told, t => t.StartsWith("lose") || t.StartsWith("exit") || t == "elements 2");
    }

    [Fact]
    public void Against_the_clock_a_death_costs_time_and_the_end_is_decided_by_the_mode()
    {
        using var play = new Play();
        var mode = new Timed { Left = 20 };
        play.Run.SetInfiniteSession(mode);
        play.Start(Play.Rings(3));
        play.Run.DestroyPlayer("bomb");
        play.Game.Play(0.8f);
        Assert.True(play.Run.IsActive);
        Assert.DoesNotContain("revive_used", play.World.Events.Keys);

        play.Game.Play(1.1f);       // the clock stands still while the ball comes back
        mode.Seconds = 0;
        play.Game.Play(0.1f);
        Assert.False(play.Run.IsActive);
        mode.Decide(true);
        Assert.True(play.Run.IsActive);
        play.Game.Step();
        mode.Seconds = 5;
        mode.Decide(true);
        mode.Decide(false);         // a second answer counts for nothing
        Assert.True(play.Run.IsActive);

        mode.Seconds = 0;
        play.Run.DestroyPlayer("crush");
        mode.Decide(false);
        Assert.Equal(
            ["started", "died bomb", "time up False", "time up False", "died crush", "time up True", "finished revives 1", "result"],
            mode.Told);
    }

    /// <summary>While the free revive is under way, nothing else would end the run.</summary>
    [Fact]
    public void Against_the_clock_the_player_may_leave_between_death_and_revive()
    {
        using var play = new Play();
        var mode = new Timed { Left = 20 };
        play.Run.SetInfiniteSession(mode);
        play.Start(Play.Rings(3));
        play.Run.DestroyPlayer("crush");
        play.Run.PrematureExit();
        play.Game.Play(0.8f);
        Assert.Equal(["finished left revives 0", "result"], mode.Told[^2..]);
    }

    [Fact]
    public void Dungeon_stages_follow_one_another_with_the_cash_and_keys_of_the_run()
    {
        using var play = new Play();
        var first = new Stage();
        play.Run.SetDungeonSession(first);
        play.Start(Play.Rings(2));
        play.World.AddCurrency(Currency.Cash, 25, save: false);
        play.Escape();
        Assert.Equal("<size=60%>Depth 1</size>\r\n<color=#FF0000>50%", LevelProgressInfo.Instance!.Label.Text);
        play.Escape();
        Assert.Equal(["started", "cleared 2/2 coins 0"], first.Told);

        var second = new Stage { IsContinuation = true };
        play.Run.SetDungeonSession(second);
        play.Start(Play.Rings(49));
        Assert.Equal(75, play.World.GetCurrency(Currency.Cash));
        for (var i = 0; i < 49; i++) play.Escape();
        Assert.Equal(50, play.World.GetCurrency(Currency.Keys));

        play.Run.SetDungeonSession(first);
        play.Start(Play.Rings(2));
        Assert.Equal(50, play.World.GetCurrency(Currency.Cash));
        play.Run.DestroyPlayer("crush");
        play.Run.ContinueGiveUp();
        Assert.Equal("failed 0/2", first.Told[^1]);
    }

    [Fact]
    public void A_stage_of_the_dungeon_map_brings_perks_and_keys_but_no_coins()
    {
        using var play = new Play();
        play.Ball.m_cardAbilities = [() => new SceneObject("Perk") { new Perk() }];
        var stage = new MapStage { EscapeKeysCollected = 48 };
        play.Run.SetDungeonSession(stage);
        play.Start(Play.Rings(9));
        Assert.True(play.Run.HasCardAbility(0));
        play.Hit();
        for (var i = 0; i < 3; i++) play.Escape();
        Assert.Equal((0, 2), (play.World.GetCurrency(Currency.Coins), play.World.GetCurrency(Currency.Keys)));
        Assert.Equal(50, stage.EscapeKeysCollected);
        play.Game.Play(3);
        Assert.Equal(["started", "hit 1", "stagnation"], stage.Told);
        play.Escape();
        play.Game.Play(2.5f);
        Assert.Equal("stagnation", stage.Told[3]);
    }

    sealed class Perk : CardAbility;

    class Endless : IInfiniteRunSession
    {
        public int Left;
        public float Coins;

        public List<string> Told { get; } = [];

        public string HudTitle => "Endless";

        public Material? LineMaterial => null;

        public Material? SlowEffectMaterial => null;

        public int MinAliveRings => 6;

        public float RingSpacing => 0.5f;

        public float StagnationSeconds => 2;

        public float StagnationShrinkMultiplier => 5;

        public int Score { get; private set; }

        public int KeysCollected => 0;

        public bool IsKeyLimitReached => false;

        public bool AppliesRewardedCoinX2 => false;

        public int CoinsPaid => 77;

        public RingModel? NextRing() => Left-- > 0 ? new RingModel { hp = 1000, gapSize = 0, space = 0.1f } : null;

        public void AddCoinTally(float coins) => Coins += coins;

        public void OnRunStarted()
        {
            Told.Add("started");
            GameManager.s_coinWave = 0.5f;
        }

        public int OnRingsPassed(int total)
        {
            if (Told[^1] != $"passed {total}") Told.Add($"passed {total}");
            var keys = total > Score ? 1 : 0;
            Score = Math.Max(Score, total);
            return keys;
        }

        public bool TryGrantEscapeKey()
        {
            Told.Add("escape key");
            return true;
        }

        public void OnActiveTick(float seconds) { }

        public void OnRunFinished(InfiniteRunStats stats) =>
            Told.Add($"finished {(stats.exitedFromMenu ? "left " : "")}revives {stats.revives}");

        public string GetReviveDescription() => "";

        public InfiniteExitTexts GetExitTexts() => default;
    }

    sealed class Timed : Endless, ITimeAttackRunSession
    {
        Action<bool>? _decided;

        public float Seconds = 10;

        public long RemainingMs => (long)(Seconds * 1000);

        public bool IsTimeUp => Seconds <= 0;

        public void Decide(bool extended) => _decided!(extended);

        public void TickTimer(float seconds) => Seconds -= seconds;

        public void OnRingEscaped(int ring) => Told.Add($"escaped {ring}");

        public void OnDeath(string cause) => Told.Add($"died {cause}");

        public void OnTimeUp(bool diedOnTimeUp, Action<bool> decided)
        {
            Told.Add($"time up {diedOnTimeUp}");
            _decided = decided;
        }

        public void ShowRunResult() => Told.Add("result");
    }

    class Stage : IDungeonStageSession
    {
        public List<string> Told { get; } = [];

        public int StageNumber => 1;

        public int StageCount => 3;

        public bool IsContinuation { get; init; }

        public string HudTitle => "Depth 1";

        public void OnStageStarted() => Told.Add("started");

        public void OnStageCleared(DungeonStageStats stats) =>
            Told.Add($"cleared {stats.ringsPassed}/{stats.ringsTotal} coins {stats.coinsEarned}");

        public void OnRunFailed(DungeonStageStats stats) => Told.Add($"failed {stats.ringsPassed}/{stats.ringsTotal}");

        public string GetReviveDescription() => "";

        public InfiniteExitTexts GetExitTexts() => default;
    }

    sealed class MapStage : Stage, IDungeonMapStage, IDungeonRunEscapeKeys
    {
        public int EscapeKeysCollected { get; set; }

        public float StagnationSeconds => 2;

        public float StagnationShrinkMultiplier => 3;

        public IReadOnlyList<OfferCard> BuildPerks() => [new OfferCard()];

        public int SlotsOf(UpgradeOfferCardSlot kind) => 1;

        public void OnStagnation() => Told.Add("stagnation");

        public void OnBallHit(int amount) => Told.Add($"hit {amount}");
    }
}
