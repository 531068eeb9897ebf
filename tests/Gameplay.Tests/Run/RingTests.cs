using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class RingTests
{
    [Fact]
    public void Hits_pay_and_the_ring_that_breaks_pays_once_more()
    {
        using var play = new Play();
        play.Start(Play.Ring(hp: 2), Play.Ring(scale: 4), Play.Ring(scale: 5));
        (GameManager.s_incomeCash, GameManager.s_cashWave, GameManager.s_coinWave) = (1.2f, 10.9f, 5.5f);
        var ring = play.Run.Rings[0];
        play.World.SetCurrency(Currency.Cash, 0);
        var sent = play.World.Sent;

        play.Hit();
        Assert.Equal((2, 1, sent + 3), (play.World.GetCurrency(Currency.Cash), play.World.GetCurrency(Currency.Coins), play.World.Sent));
        play.Hit(crit: true);
        Assert.Equal((4 + 10, 2 + 5), (play.World.GetCurrency(Currency.Cash), play.World.GetCurrency(Currency.Coins)));
        Assert.Equal([("isCritKill", "true"), ("isBomb", "false"), ("status", "BASE")], Payload("ring_destroyed"));
        Assert.Equal((false, 1), (ring.IsActive, play.Run.CurrentRingID));

        // An ability that comes too late.
        ring.Hit(1, default, default, player: false, crit: false, grantsExperience: false, play.Ball);
        play.Run.Rings[1].BurnRing(true);
        play.Run.HitFirstRing(1000, null);
        Assert.Equal((14 + 10, 7 + 5), (play.World.GetCurrency(Currency.Cash), play.World.GetCurrency(Currency.Coins)));
        Assert.Equal([("isCritKill", "false"), ("isBomb", "false"), ("status", "BURN")], Payload("ring_destroyed"));
        Assert.Equal(RingStatusType.BASE, play.Run.Rings[1].RingStatus);

        IEnumerable<(string, string)> Payload(string name) => play.World.Events[name]!.Select(e => (e.Key, e.Value));
    }

    [Fact]
    public void A_ring_that_breaks_shines_more_than_one_that_is_hit_and_is_gone_a_moment_later()
    {
        using var play = new Play().Start(Play.Ring(hp: 2), Play.Ring(scale: 4));
        var ring = play.Run.Rings[0];
        ring.Line.Material = new RingMaterial();
        var whole = ring.Line.Width;
        play.Hit();
        play.Game.Step();
        var hit = ring.Line.Block!.Number(RingMaterial.Flash);
        Assert.InRange(hit, 0.8f, 1);

        play.Game.Play(1);
        play.Hit();
        play.Game.Step();
        Assert.Equal((true, false), (ring.Line.Enabled, ring.Object.Get<EdgeCollider>()!.Enabled));
        Assert.Equal(hit, ring.Line.Block.Number(RingMaterial.Flash), 0.01f);
        Assert.InRange(ring.Line.Width, whole * 1.1f, whole * 2);
        play.Game.Play(0.3f);
        Assert.Equal((false, 0), (ring.Line.Enabled, ring.Line.Block.Number(RingMaterial.Flash)));
    }

    [Fact]
    public void A_bomb_that_was_hit_counts_down_while_it_is_current_and_then_closes_in()
    {
        using var play = new Play();
        var bomb = Play.Ring(scale: 4);
        (bomb.isBomb, bomb.boomTime) = (true, 3);
        play.Start(Play.Ring(), bomb);
        var ring = play.Run.Rings[1];
        ring.Hit(1, default, default, player: false, crit: false, grantsExperience: false, null);
        play.Game.Play(5);
        Assert.False(ring.IsBombArmed);

        play.Escape();
        play.Game.Play(1);
        ring.FrostRing(true);
        play.Game.Play(5);
        Assert.Equal((true, false), (ring.IsBombArmed, ring.IsBombExploding));
        ring.FrostRing(false);
        play.Game.Play(2.4f);
        Assert.Equal((4, "0:00"), (ring.Scale, LevelInfoController.Instance!.m_textValue.Text));
        play.Game.Play(0.4f);
        Assert.True(ring.IsBombExploding);
        Assert.InRange(ring.Scale, 2.3f, 3.2f);
        play.Game.Play(0.6f);
        Assert.False(play.Run.IsActive);

        play.Run.ContinueWithRevive();
        Assert.False(ring.IsBombExploding);
        play.Game.Play(2.5f);
        Assert.True(play.Run.IsActive);
    }

    [Fact]
    public void Rings_shrink_keep_their_distance_and_hurry_when_small()
    {
        using var play = new Play();
        RingModel inner = Play.Ring(), outer = Play.Ring(scale: 4);
        (inner.useDecreaseScale, inner.decreaseSpeed, outer.useDecreaseScale, outer.decreaseSpeed) = (true, 0.5f, true, 2);
        play.Start(inner, outer);
        var rings = play.Run.Rings;
        play.Game.Play(1);
        Assert.Equal((2.5f, 3), (Near(rings[0].Scale), Near(rings[1].Scale)));

        rings[0].SlowRing(true, seconds: 1.5f, speedFactor: 0.5f);
        play.Game.Play(1);
        Assert.Equal(2.25f, rings[0].Scale, 0.02f);
        play.Game.Play(2);      // the effect ends with a whole pulse
        Assert.Equal(2.25f - 0.25f - 0.5f, rings[0].Scale, 0.05f);

        rings[0].GrowRing(0.74f - rings[0].Scale);
        play.Game.Play(0.1f);
        Assert.Equal(0.74f - 0.1f, rings[0].Scale, 0.01f);

        static float Near(float x) => MathF.Round(x, 1);
    }

    [Fact]
    public void Shrinking_back_ends_at_the_first_ring_that_has_arrived()
    {
        using var play = new Play();
        float[] sizes = [3, 3.4f, 2, 5, 6];
        play.Start([.. sizes.Select((s, i) => new RingModel
        {
            gapSize = 0, scale = s, space = 0, useAutoScaleCorrect = true, autoDecreaseSpeed = 1, minRadiusAutoDecrease = i == 2 ? 9 : 2,
        })]);
        play.Game.Play(0.5f);
        Assert.Equal([2.5f, 2.9f, 3.4f, 5, 6], play.Run.Rings.Select(r => MathF.Round(r.Scale, 1)));
    }
}
