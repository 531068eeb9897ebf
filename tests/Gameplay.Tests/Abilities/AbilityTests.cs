using Spindrift.Gameplay;
using static Spindrift.Tests.Cards;

namespace Spindrift.Tests;

/// <summary>The rings have the radii 3, 3.5, 4 ..., and the ball rests in the middle with a damage of 1.</summary>
public class AbilityTests
{
    [Theory]
    [InlineData(Shockwave, new float[] { 5, 1, 10 }, new double[] { 5, 0, 0, 0, 0, 0 })]
    [InlineData(Lightning, new float[] { 5, 3, 10 }, new double[] { 5, 5, 5, 0, 0, 0 })]
    [InlineData(Shuriken, new float[] { 5, 4, 10 }, new double[] { 5, 5, 5, 5, 0, 0 })]
    [InlineData(Beam, new float[] { 5, 10 }, new double[] { 5, 5, 5, 5, 5, 5 })]
    [InlineData(Bomb, new float[] { 5, 3.6f, 10 }, new double[] { 5, 5, 0, 0, 0, 0 })]
    public void Shots_hit_their_rings_once_and_come_again(int card, float[] numbers, double[] hits)
    {
        using var play = new Play().Start(Play.Rings(6));
        var taken = play.Take(card, numbers);
        play.Game.Play(2.5f);
        Assert.Equal(hits, play.Lost());
        Assert.Equal(hits.Sum(), taken.cardEffectivenessValue, 3);
        play.Game.Play(11.5f);
        Assert.Equal(hits.Select(hit => hit * 2), play.Lost());
        Assert.InRange(play.Ball.AbilitiesDps, 0.4f, 3);
        Assert.Empty(play.Game.Log);
    }

    [Fact]
    public void A_saw_cuts_what_it_reaches_twice_a_second()
    {
        using var play = new Play().Start(Play.Rings(3));
        play.Take(Saw, [4]);
        play.Game.Play(2);
        Assert.Equal([0, 0, 0], play.Lost());
        play.Ball.SetPosition(2.6f, 0);
        play.Game.Play(1.9f);
        Assert.Equal([8, 0, 0], play.Lost());
        play.Take(Saw, [4], 50);                        // a larger blade
        play.Game.Step();
        Assert.Equal([10, 2, 0], play.Lost());
    }

    [Fact]
    public void Fire_burns_on_and_leaps_to_the_next_ring()
    {
        using var play = new Play().Start(Play.Rings(3, hp: 10));
        play.Take(Burn, [4, 1.2f], 7);
        play.Touch();
        Assert.Equal(RingStatusType.BURN, play.Run.Rings[0].RingStatus);
        play.Game.Play(3);
        Assert.Equal([5, 0, 0], play.Lost());           // the ball's hit and two flames
        Assert.Equal(RingStatusType.BASE, play.Run.Rings[0].RingStatus);

        play.Touch();
        play.Game.Play(0.9f);
        play.Touch();                                   // feeds the fire
        play.Game.Play(0.2f);
        Assert.Equal([11, 7, 0], play.Lost());
        Assert.Equal("BURN", play.World.Events[GameplayEvents.RingDestroyed]!["status"]);
    }

    [Fact]
    public void Frost_holds_the_current_ring_which_breaks_more_easily()
    {
        using var play = new Play().Start(Turning(2));
        var card = play.Take(Frost, [1, 9, 7], 50, 0.5f);
        while (!play.Run.Rings[0].IsFrozen) play.Game.Step();
        Assert.Equal("Freeze", play.World.Events[GameplayEvents.BoostUsed]!["boostType"]);
        var angles = Angles(play);
        play.Take(Beam, [2, 9]);
        play.Take(Burn, [1, 1]);
        play.Touch();
        play.Game.Play(1.4f);
        Assert.Equal((angles[0], true), (Angles(play)[0], Angles(play)[1] != angles[1]));
        Assert.Equal([4, 2], play.Lost());              // 1 from the ball, 2 and half as much again from the ray
        play.Game.Play(0.2f);
        Assert.Equal([11, 2], play.Lost());             // and the ice has burst
        Assert.Equal((false, 1.5f), (play.Run.Rings[0].IsFrozen, MathF.Round(card.cardEffectivenessValue, 1)));
    }

    [Theory]
    [InlineData(Shockwave, new float[] { 1, 2, 9 })]
    [InlineData(Lightning, new float[] { 1, 2, 9 })]
    public void Stunned_rings_stand_still_until_the_last_ball_lets_go(int card, float[] numbers)
    {
        using var play = new Play().Start(Turning(2));
        var rival = Rival(play);
        play.Take(card, numbers, 0);
        play.Game.Play(0.2f);
        rival.AddCardAbility(Card(card, numbers, 0));
        var moved = Moves(play, 6);
        int first = moved.IndexOf(false), last = moved.LastIndexOf(false);
        Assert.InRange(first, 10, 80);
        Assert.InRange(last, first + 25, 300);
        Assert.Equal(Enumerable.Repeat(true, moved.Count - last - 1), moved[(last + 1)..]);
    }

    [Fact]
    public void A_shock_wave_pushes_the_ring_outwards()
    {
        using var play = new Play().Start(Play.Rings(2));
        play.Take(Shockwave, [1, 1, 9], 50);
        play.Game.Play(2);
        Assert.Equal(3.3f, play.Run.Rings[0].Scale, 3);
        Assert.Equal("Shockwave", play.World.Events[GameplayEvents.BoostUsed]!["boostType"]);
    }

    [Theory]
    [InlineData(1, 500)]
    [InlineData(5, 0)]
    public void However_often_cards_halt_a_ring_and_push_it_back_it_closes(float halt, float push)
    {
        var ring = Play.Ring();
        (ring.useDecreaseScale, ring.decreaseSpeed) = (true, 0.5f);
        using var play = new Play().Start(ring);
        play.Take(Shockwave, [1, halt, 1], push);
        play.Take(Frost, [7, 1, 0]);
        play.Game.Play(120);
        Assert.False(play.Run.IsActive);
    }

    [Fact]
    public void Slowed_rings_turn_by_the_factor_and_suffer_more()
    {
        using var play = new Play().Start(Turning(1));
        var card = play.Take(Slow, [1, 75, 100]);
        var full = Turned(play, 0.5f);
        play.Touch();
        Assert.Equal(full / 4, Turned(play, 0.5f), 1);
        play.Game.Play(1);
        Assert.Equal(full, Turned(play, 0.5f), 1);
        Assert.Equal((2, 1), (play.Lost()[0], MathF.Round(card.cardEffectivenessValue, 2)));
    }

    [Fact]
    public void Quiet_cards_change_the_ball_s_numbers()
    {
        using var play = new Play().Start(Play.Rings(2));
        var power = play.Take(Power, [50], 1, 1);
        var income = play.Take(Income, [100], 1, 1);
        var learning = play.Take(Learning, [20], 0);
        var bounce = play.Take(Bounce, [50], 2);
        play.Touch();
        Assert.Equal([2.25, 0], play.Lost());
        Assert.Equal(2, play.World.GetCurrency(Currency.Cash) - 50);
        Assert.Equal(12, play.Ball.ApplyLearningBonus(10));
        Assert.Equal((0.5f, 1, 2, 0.75f),
            (power.cardEffectivenessValue, income.cardEffectivenessValue, learning.cardEffectivenessValue, bounce.cardEffectivenessValue));

        power.cardUpgradeBase[0] = 50;
        play.Run.UpdateCardAbility(Power);
        Assert.Equal(2, play.Ball.BaseDamage);
    }

    [Theory]
    [InlineData(6, 1)]
    [InlineData(1, 0.25f)]
    public void The_rays_of_a_strong_ball_are_short_where_there_is_little_room(float radius, float share)
    {
        using var play = new Play().Start(Play.Ring(scale: radius));
        play.Take(Power, [500]);
        play.Touch();
        Assert.Equal(share, play.Ball.Object.GetBelow<CoronaLook>(inactive: true)!.Room);
    }

    [Fact]
    public void Whatever_abilities_do_ends_with_the_ball()
    {
        using var play = new Play().Start(Turning(8));
        TakeAll(play);
        for (var i = 0; i < 12; i++)
        {
            if (i % 3 == 0) play.Touch();
            play.Game.Play(0.2f);
        }
        play.Touch();
        play.Game.Step();
        play.Run.DestroyPlayer("crush");
        play.Game.Play(2);
        Assert.All(play.Run.Rings, ring => Assert.Equal((false, RingStatusType.BASE), (ring.IsFrozen, ring.RingStatus)));
        var effects = ParticlesController.Instance!;
        Assert.Equal((false, false), (effects.m_particlesFrost[0].IsPlaying, effects.m_particlesBurn[0].IsPlaying));

        play.Run.ContinueWithRevive();
        play.Ball.ResetCardAbilities();
        play.Game.Step();
        Assert.All(Moves(play, 1), Assert.True);
        var left = play.Run.Root.AllBelow<Drawable>(inactive: true);
        Assert.DoesNotContain(left, look => look is WaveLook or LightningLook or RayLook or ShurikenLook);
        Assert.Empty(play.Game.Log);
    }

    [Fact]
    public void Cards_that_are_taken_away_let_go_of_the_rings()
    {
        using var play = new Play().Start(Turning(3));
        play.Take(Frost, [9, 9]);
        play.Take(Shockwave, [1, 9, 9]);
        play.Take(Lightning, [1, 1, 9], 9);
        play.Game.Play(2);
        play.Take(Burn, [1, 9]);
        play.Run.Rings[0].Kill();
        play.Run.CalculateCurrentRing();
        play.Touch();
        Assert.Equal((RingStatusType.FROST, RingStatusType.BURN), (play.Run.Rings[0].RingStatus, play.Run.Rings[1].RingStatus));
        Assert.All(Moves(play, 0.5f), Assert.False);

        play.Ball.ResetCardAbilities();
        play.Game.Step();
        Assert.All(Moves(play, 0.5f), Assert.True);
        Assert.All(play.Run.Rings, ring => Assert.Equal(RingStatusType.BASE, ring.RingStatus));
    }

    /// <summary>The last rings break under an ability, and the run is over before it has finished what it does.</summary>
    [Theory]
    [InlineData(Shockwave, new float[] { 9, 1, 9 })]
    [InlineData(Saw, new float[] { 40 })]
    [InlineData(Bomb, new float[] { 9, 9, 9 })]
    [InlineData(Lightning, new float[] { 9, 9, 9 })]
    [InlineData(Bounce, new float[] { 900 })]
    [InlineData(Burn, new float[] { 40, 9 })]
    [InlineData(Shuriken, new float[] { 9, 9, 9 })]
    [InlineData(Beam, new float[] { 9, 9 })]
    public void A_run_may_end_inside_an_ability(int card, float[] numbers)
    {
        using var play = new Play().Start(Play.Rings(card is Shockwave or Burn or Bounce ? 1 : 2, hp: 5));
        play.Take(card, numbers);
        play.Ball.SetPosition(2.7f, 0);
        if (card is Burn or Bounce) play.Touch();
        for (var i = 0; i < 300 && play.Run.IsActive; i++) play.Game.Step();
        Assert.True(play.Run.IsRunFinished);
        Assert.Contains("win 3", play.World.Told);
        play.Game.Play(3);
        Assert.Empty(play.Game.Log);
    }

    [Fact]
    public void A_rival_s_abilities_use_its_own_damage_and_earn_it_the_rings()
    {
        using var play = new Play().Start(Play.Rings(3));
        var rival = Rival(play);
        rival.AddCardAbility(Card(Beam, [2, 9]));
        rival.AddCardAbility(Card(Burn, [2, 3]));
        play.Touch(rival);
        play.Game.Play(1.7f);
        Assert.Equal([10 + 20 + 30, 20, 20], play.Lost());
        Assert.Equal(0, play.World.GetCurrency(Currency.Coins));
    }

    [Fact]
    public void Eight_cards_leave_no_garbage_while_nothing_is_hit()
    {
        using var play = new Play().Start(Turning(30));
        (int Id, float[] Numbers)[] cards =
        [
            (Learning, [20]), (Shockwave, [3, 1, 3]), (Saw, [1]), (Bomb, [4, 1, 3]), (Lightning, [2, 3, 3]), (Bounce, [20]),
            (Burn, [0.5f, 3]), (Frost, [2, 3]),
        ];
        foreach (var (id, numbers) in cards) play.Take(id, numbers, 1, 1);
        Assert.Equal(8, play.Ball.Object.AllBelow<CardAbility>(inactive: false).Count);
        play.Game.Play(4);
        int quiet = 0, wasteful = 0;
        for (var frame = 0; frame < 2000; frame++)
        {
            var lost = Lost(play);
            var before = GC.GetAllocatedBytesForCurrentThread();
            play.Game.Game.Step(TestGame.Frame);
            var taken = GC.GetAllocatedBytesForCurrentThread() - before;
            if (lost != Lost(play)) continue;
            quiet++;
            if (taken > 0) wasteful++;
        }
        Assert.InRange(quiet, 1000, 2000);
        Assert.InRange(wasteful, 0, 5);         // the runtime itself takes a little while it compiles anew

        static double Lost(Play play) => play.Run.Rings.Sum(ring => ring.HP);
    }

    /// <summary>Every card there is, with numbers that let it act within seconds.</summary>
    static void TakeAll(Play play)
    {
        foreach (var ability in AbilityList.All)
        {
            var numbers = ability.Figures.Where(static figure => figure.IsBasic).Select(static figure => figure.Type switch
            {
                ParameterType.PERCENT => 20f,
                ParameterType.TIME or ParameterType.STATIC => 3,
                _ => 2,
            });
            play.Take(ability.Id, [.. numbers], 1, 1);
        }
    }

    static RingModel[] Turning(int count) =>
        [.. Play.Rings(count).Select(ring => { (ring.useRotate, ring.rotateSpeed) = (true, 40); return ring; })];

    static PlayerController Rival(Play play)
    {
        var rival = new PlayerController { IsDuelBot = true, DuelBotFixedDamage = 10, m_cardAbilities = AbilityList.Templates };
        play.Game.Add(new SceneObject("Rival") { new CircleCollider(), new Body { Simulated = false }, rival });
        rival.InitializeAsDuelBot(play.Run);
        rival.SetPowerTint(new Color(0, 0.5f, 1));
        rival.Object.Get<Body>()!.Simulated = false;
        return rival;
    }

    static float[] Angles(Play play) => [.. play.Run.Rings.Select(ring => ring.Object.Angle)];

    /// <summary>For each frame whether the outermost ring turned.</summary>
    static List<bool> Moves(Play play, float seconds)
    {
        var moved = new List<bool>();
        for (var time = 0f; time < seconds; time += TestGame.Frame)
        {
            var before = Angles(play)[^1];
            play.Game.Step();
            moved.Add(Angles(play)[^1] != before);
        }
        return moved;
    }

    static float Turned(Play play, float seconds)
    {
        var before = play.Run.Rings[0].Object.Angle;
        play.Game.Play(seconds);
        return MathF.Abs((play.Run.Rings[0].Object.Angle - before + 540) % 360 - 180);
    }
}
