/*
 * Lets spikes grow on rings that allow them and checks when they appear, where they sit and what
 * they do to the ball. Tests start a run through Play, some shorten the times of its SpikePlacer,
 * and then they step the game and look the living spikes up afresh through Spikes. The ball is
 * moved by hand, so that a meeting does not depend on its flight.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class SpikeTests
{
    [Fact]
    public void Spikes_keep_growing_on_a_ring_that_may_have_them_and_holds_the_ball()
    {
        using var play = new Play();
        play.Start(Spiked(), Play.Ring(scale: 4));
        var placer = play.Run.Object.Get<SpikePlacer>()!;
        (placer.m_firstAfter, placer.m_pause, placer.m_growTime, placer.m_sharpTime) = (2, 1, 1, 2.5f);
        // Just short of m_firstAfter, which is 2, so nothing may have grown yet.
        play.Game.Play(1.9f);
        Assert.Empty(Spikes(play));
        play.Game.Play(3.2f);
        Assert.Equal((3, 3), (Spikes(play).Count, Spikes(play).Count(spike => spike.IsSharp)));
        Assert.All(Spikes(play), spike => Assert.InRange(spike.Object.WorldPosition.Length(), 2.7f, 2.9f));

        var at = Spikes(play)[0].Object.WorldPosition;
        play.Run.Rings[0].Object.Angle += 90;
        // The spike must turn with its ring: after a quarter turn its old and new positions are at
        // right angles, so their dot product is 0.
        Assert.Equal(0, Vector3.Dot(at, Spikes(play)[0].Object.WorldPosition), 2);

        play.Hit(1000);
        // Six seconds are three times m_firstAfter, time enough for a wrongly placed spike to
        // show.
        play.Game.Play(6);
        Assert.Empty(Spikes(play));
        Assert.Empty(play.Game.Log);
    }

    [Fact]
    public void A_growing_spike_breaks_off_and_a_sharp_one_destroys_the_ball_once()
    {
        using var play = new Play();
        play.Start(Spiked());
        Meet(WaitFor(sharp: false));
        Assert.Equal((true, 0), (play.Run.IsActive, Spikes(play).Count));

        Meet(WaitFor(sharp: true));
        Assert.False(play.Run.IsActive);
        play.Game.Play(1);
        Assert.Contains("window 5", play.World.Told);
        play.Run.ContinueWithRevive();
        // The run must outlast several frames after the revival, so the same spike may not destroy
        // the ball again.
        play.Game.Step(5);
        Assert.True(play.Run.IsActive);

        // Steps one frame at a time, so that a growing spike is returned before it has had time to
        // turn sharp.
        Spike WaitFor(bool sharp)
        {
            while (!Spikes(play).Exists(spike => spike.IsSharp == sharp)) play.Game.Step();
            return Spikes(play).Find(spike => spike.IsSharp == sharp)!;
        }

        void Meet(Spike spike)
        {
            // A held ball has to be simulated again to touch anything. It is put at 95 % of the
            // spike's distance from the centre, without speed, so the contact comes from its place
            // alone.
            var body = play.Ball.Object.Get<Body>()!;
            (body.Simulated, body.Velocity) = (true, default);
            var at = spike.Object.WorldPosition * 0.95f;
            play.Ball.SetPosition(at.X, at.Y);
            play.Game.Step();
            if (play.Run.IsActive) play.Hold();
        }
    }

    [Fact]
    public void No_spike_grows_right_beside_the_ball()
    {
        using var play = new Play();
        play.Start(Spiked());
        var placer = play.Run.Object.Get<SpikePlacer>()!;
        (placer.m_firstAfter, placer.m_pause, placer.m_growTime, placer.m_sharpTime) = (0.1f, 0.1f, 0.1f, 0.1f);
        play.Ball.SetPosition(2.6f, 0);
        for (var i = 0; i < 1200; i++)
        {
            play.Game.Step();
            // The ball lies 2.6 from the centre and spikes sit at up to 2.9, so even one straight
            // across is only 5.5 away; 0.7 is the gap that counts.
            Assert.All(Spikes(play), spike => Assert.InRange(Vector3.Distance(spike.Object.WorldPosition, play.Ball.Position), 0.7f, 6));
        }
    }

    [Theory]
    [InlineData(false, 80)]
    [InlineData(true, 4)]       // too short a line has no place for them
    public void Other_rings_stay_smooth(bool allowed, int segments)
    {
        using var play = new Play();
        var ring = Play.Ring();
        (ring.allowPlaceSpikes, ring.segments) = (allowed, segments);
        play.Start(ring);
        play.Game.Play(8);
        Assert.Empty(Spikes(play));
    }

    static RingModel Spiked()
    {
        var ring = Play.Ring();
        ring.allowPlaceSpikes = true;
        return ring;
    }

    static List<Spike> Spikes(Play play) => play.Run.Root.AllBelow<Spike>(inactive: false);
}
