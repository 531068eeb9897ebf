/*
 * Puts effects and animated components into a simulated scene and checks what they show after a
 * given number of frames or seconds. The tests share the field _game, but xUnit builds a new
 * instance of the class for each case, so each case has its own game and Dispose ends it. A test
 * adds its objects, advances time with Step (frames) or Play (seconds) and then reads the public
 * state of the components. Fly serves the trail tests, which need an object that really moves.
 */
using System.Numerics;
using Spindrift.Dormant;
using Spindrift.Meta;

namespace Spindrift.Tests;

public sealed class EffectTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Pulse_and_wobble_go_on_in_a_pause_and_rest_as_soon_as_they_are_switched_off()
    {
        // Set before anything is added, so all movement seen below must come from time that
        // ignores the scale.
        Time.Scale = 0;
        var pulsing = _game.Add(new SceneObject("Pulsing", scale: 2) { new PulseScale() });
        var lid = _game.Add(new ChestLidAnticipation().In(Box.On(0, 0, 10, 10, y: 40)));
        _game.Play(0.6f);
        // The object rests at scale 2, so this asks for 5 to 8 per cent of growth on top of its
        // own scale.
        Assert.InRange(pulsing.Scale.X, 2.1f, 2.16f);
        Assert.Equal((6, 46), (MathF.Round(lid.Angle), MathF.Round(lid.Box!.Place.Y)));
        pulsing.ActiveSelf = lid.ActiveSelf = false;
        _game.Step(5);
        // Compared without tolerance: switching off has to put back the exact resting values, not
        // leave the last animated ones.
        Assert.Equal((2, 0, 40), (pulsing.Scale.X, lid.Angle, lid.Box.Place.Y));
    }

    /// <summary>
    /// Red runs 0, 0.5, 1 at 1.5 seconds a step. After 2.25 seconds 1.5 steps are done, halfway
    /// from 0.5 to 1, hence 0.75. After 4.2 seconds it is 2.8 steps, 80 per cent of the way from
    /// the last colour back to the first, hence 0.2. With a single colour or no duration the icon
    /// keeps its own red of 1.
    /// </summary>
    [Theory]
    [InlineData(3, 1.5f, 2.25f, 0.75f)]
    [InlineData(3, 1.5f, 4.2f, 0.2f)]
    [InlineData(1, 1.5f, 1, 1)]
    [InlineData(3, 0, 1, 1)]
    public void Colours_blend_in_a_circle(int colors, float secondsPerColor, float seconds, float red)
    {
        var icon = new Icon();
        Color[] all = [new(0, 0, 0), new(0.5f, 0, 0), new(1, 0, 0)];
        _game.Add(icon.In(Box.Fill()).With(new GradientColorCycler { colors = all[..colors], secondsPerColor = secondsPerColor }));
        _game.Play(seconds);
        Assert.Equal(red, icon.Color.R, tolerance: 0.02f);
    }

    [Fact]
    public void The_speed_of_a_line_stays_what_it_was_while_time_stands_still()
    {
        var line = new LineRenderer();
        var o = _game.Add(new SceneObject("Line") { line, new VelocityTracker() });
        // Gives the tracker a frame at the starting place, so that the next one has something to
        // measure from.
        _game.Step();
        o.Position = new Vector3(0.1f, 0, 0);
        _game.Step();
        Time.Scale = 0;
        _game.Step(2);
        // A move of 0.1 in one frame of a sixtieth of a second is 6 per second. In the paused
        // frames no time passes, so a speed worked out anew would be lost or undefined; the old
        // one has to stay.
        Assert.Equal(6, line.Block!.Vector(VelocityTracker.Velocity).X, tolerance: 0.01f);
    }

    [Fact]
    public void A_trail_follows_its_object_narrows_with_age_and_removes_itself_after_its_fade()
    {
        var material = new PropertyBlock();
        material.Set(Trail.Tint, Color.White.Fade(0.5f));
        var trail = new Trail { material = material, widths = [2, 1, 0] };
        var o = _game.Add(new SceneObject("Comet") { trail });
        _game.Play(1.5f);
        Assert.Equal(2, trail.Points.Count);
        // The object has not moved yet, so the trail has no length, and a place along it found by
        // dividing by that length would be NaN.
        Assert.All(trail.Mesh!.Rungs, static rung => Assert.False(float.IsNaN(rung.Along)));

        // 90 frames carry the object 19.8 units, yet the number of rungs has to stay small because
        // old points drop out.
        Fly(o, frames: 90);
        var mesh = trail.Mesh;
        Assert.InRange(mesh.Rungs.Count, 10, 16);
        // The first rung sits at the object and has the first of the widths, 2; the last one,
        // below, has almost reached the final width of 0.
        Assert.Equal((o.Position.X, 2), (mesh.Rungs[0].Left.X, mesh.Rungs[0].Left.Y - mesh.Rungs[0].Right.Y));
        Assert.InRange(mesh.Rungs[^1].Left.Y, 0, 0.1f);

        trail.emit = false;
        _game.Step();
        trail.emit = true;
        _game.Play(0.2f);
        // Switching emit on again after a single frame does not call off the fade: the trail has
        // turned it off itself. After 0.2 seconds the mesh still exists, and 0.1 later trail and
        // mesh are both gone.
        Assert.False(trail.emit || mesh.IsDestroyed);
        _game.Play(0.1f);
        Assert.True(trail.IsDestroyed && mesh.IsDestroyed);
    }

    [Fact]
    public void A_reusable_trail_ends_off_the_screen_and_can_be_started_again()
    {
        var (trail, faded) = (new TrailReusable { lifeTime = 0.2f }, 0);
        trail.FadeCompleted += _ => faded++;
        _game.Add(new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } });
        var o = _game.Add(new SceneObject("Comet") { trail });
        for (var flight = 1; flight <= 2; flight++)
        {
            // 20 frames make 4.4 units, where the trail still emits; the next 100 bring the object
            // to 26.4, out of view.
            Fly(o, frames: 20);
            Assert.True(trail.emit);
            Fly(o, frames: 100);
            // The event has to come exactly once per flight, and the mesh is given up when the
            // fade is over.
            Assert.Equal((flight, null), (faded, trail.Mesh));
            // Moved back before Init, so that the second flight starts in view like the first.
            o.Position = default;
            trail.Init();
        }
    }

    [Fact]
    public void A_counter_of_pictures_centres_its_digits_and_keeps_those_it_no_longer_needs()
    {
        Sprite[] digits = [.. Enumerable.Range(0, 10).Select(static _ => new Sprite(null, default, new Vector2(100)))];
        var counter = new SpriteCounter { digitsSprites = digits, digitOutineSprites = digits, isOutline = true, digitSpacing = 0.5f };
        var o = _game.Add(new SceneObject("Counter") { counter });
        counter.Count = 120;
        counter.Init();
        // The digits stand 1.5 apart: 1 for the picture's width of 100 plus the spacing of 0.5.
        // Three of them centred on 0 begin at -1.5.
        Assert.Equal([(1, -1.5f), (2, 0), (0, 1.5f)], Shown(order: 0));
        counter.Count = 7;
        Assert.Equal([(7, 0)], Shown(order: -1));
        // Three digits with an outline each make six children, which all remain though a single
        // digit is shown now.
        Assert.Equal(6, o.Children.Count);
        Assert.Throws<ArgumentOutOfRangeException>(() => counter.Count = -1);

        // Turns each visible picture back into its digit through its index in the array. Order 0
        // holds the digits, order -1 their outlines.
        IEnumerable<(int, float)> Shown(int order) => o.AllBelow<SpriteRenderer>(inactive: false)
            .Where(place => place.Order == order && place.Sprite != null)
            .Select(place => (Array.IndexOf(digits, place.Sprite), place.Object.Position.X));
    }

    [Fact]
    public void Tweeners_start_from_their_own_values_and_tell_when_they_are_there()
    {
        var (icon, group, told) = (new Icon(), new CanvasGroup(), 0);
        CustomTweener[] tweeners =
        [
            new CustomAlphaTweener { from = 0.2f, to = 0.6f, duration = 1 },
            new CustomMoveLocalTweener { from = new(2, 0, 0), to = new(6, 0, 0), duration = 1 },
            new CustomPlinthUIAlphaAndScaleTweener { from = 0.2f, to = 0.6f, scaleFrom = 2, scaleTo = 6, duration = 1 },
        ];
        var o = _game.Add(new SceneObject("Target") { group, new SceneObject("Part") { icon } });
        // The tweeners can share one object because each drives values of its own. Their ranges
        // are 0.2 to 0.6 or 2 to 6, so with the alphas times ten one expected number fits them
        // all: 4 at half time, 6 at the end.
        foreach (var tweener in tweeners)
        {
            o.Add(tweener);
            tweener.TweenSelf(() => told++);
        }
        foreach (var (seconds, value) in ((float, float)[])[(0.5f, 4), (0.6f, 6)])
        {
            _game.Play(seconds);
            Assert.All([icon.Color.A * 10, o.Position.X, group.Alpha * 10, o.Scale.X], found => Assert.Equal(value, found, 0.2f));
        }
        Assert.Equal(3, told);
    }

    /// <summary>
    /// Moves before each step, so that the frame already sees the new place.
    /// </summary>
    void Fly(SceneObject o, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            o.Position += new Vector3(0.22f, 0, 0);
            _game.Step();
        }
    }
}
