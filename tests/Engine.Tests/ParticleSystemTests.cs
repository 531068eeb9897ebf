using System.Numerics;

namespace Spindrift.Tests;

public class ParticleSystemTests
{
    [Fact]
    public void A_burst_plays_with_its_children_and_comes_to_its_end()
    {
        using var game = TestGame.Start();
        var parent = new ParticleSystem { Burst = 10, Duration = 0.1f, StartLifetime = 0.5f };
        var child = new ParticleSystem { Rate = 100, Duration = 0.2f, StartLifetime = 0.5f };
        game.Add(new SceneObject("Break") { parent, new SceneObject("Splinters") { new SceneObject("Deeper") { child } } });
        game.Step();
        Assert.Equal(0, parent.ParticleCount);

        parent.Play();
        parent.Play();                      // a second call before the frame ends doubles nothing
        game.Step();
        Assert.Equal(10, parent.ParticleCount);
        game.Play(0.3f);
        Assert.InRange(child.ParticleCount, 19, 20);
        Assert.True(parent.IsPlaying);

        game.Play(0.6f);
        Assert.Equal((0, 0, false, false), (parent.ParticleCount, child.ParticleCount, parent.IsPlaying, child.IsPlaying));
    }

    [Fact]
    public void Stopping_lets_the_living_fly_on_unless_they_are_cleared()
    {
        using var game = TestGame.Start();
        var frost = new ParticleSystem { Loops = true, Rate = 60, StartLifetime = 1, PlaysOnStart = true };
        var o = game.Add(new SceneObject("Frost") { frost });
        game.Play(0.5f);

        frost.Stop();
        var left = frost.ParticleCount;
        game.Step();
        Assert.Equal(left, frost.ParticleCount);
        frost.Stop(clear: true);
        Assert.Equal(0, frost.ParticleCount);

        o.ActiveSelf = false;
        o.ActiveSelf = true;
        game.Step(2);
        Assert.True(frost.IsPlaying && frost.ParticleCount > 0);
    }

    [Fact]
    public void Custom_values_stay_with_their_particle_when_an_older_one_dies()
    {
        using var game = TestGame.Start();
        var system = new ParticleSystem();
        game.Add(new SceneObject("Texts") { system });
        var data = new List<Vector4>();
        for (var i = 1; i <= 40; i++)
        {
            system.Emit(new EmitParams { StartLifetime = i % 2 == 0 ? 0.1f : 1 });
            system.GetCustomData(2, data);
            Assert.Equal(Vector4.Zero, data[^1]);
            data[^1] = new Vector4(i);
            system.SetCustomData(2, data);
        }

        game.Play(0.5f);

        system.GetCustomData(2, data);
        Assert.Equal(Enumerable.Range(0, 20).Select(i => new Vector4(i * 2 + 1)), data);
    }

    [Fact]
    public void What_is_played_by_hand_moves_while_the_time_stands_still()
    {
        using var game = TestGame.Start();
        var system = new ParticleSystem { Rate = 10, Loops = true, StartLifetime = 100 };
        game.Add(new SceneObject("Glow") { system });
        system.Play();
        Time.Scale = 0;
        game.Play(1);
        Assert.Equal(0, system.ParticleCount);

        system.Simulate(1);
        Assert.InRange(system.ParticleCount, 9, 10);
        Time.Scale = 1;
        game.Play(1);                       // whoever drives it by hand does not want it to run twice as fast
        Assert.InRange(system.ParticleCount, 9, 10);
    }

    [Theory]
    [InlineData(true, 12, 2)]
    [InlineData(false, 50 + 12 * 4, 4)]
    public void Particles_are_drawn_where_and_as_large_as_their_space_says(bool inWorld, float x, float width)
    {
        using var game = TestGame.Start();
        var system = new ParticleSystem { InWorld = inWorld, StartSize = 1, StartLifetime = 10, StartSpeed = 0 };
        game.Add(new SceneObject("Camera") { new Camera { HalfHeight = Screen.Height / 2f } });
        var o = game.Add(new SceneObject("Spark", at: new Vector3(10, 0, 0), scale: 2) { system });
        system.Emit(new EmitParams { Position = new Vector3(12, 0, 0) });
        o.Position = new Vector3(50, 0, 0);
        o.Scale = new Vector3(4);

        var painter = game.Draw();

        float left = painter.Vertices[0].Place.X, right = painter.Vertices[1].Place.X;
        Assert.Equal(width, right - left, 0.01f);
        Assert.Equal(x + Screen.Width / 2f, (left + right) / 2, 0.01f);
    }

    [Fact]
    public void Steady_play_allocates_nothing()
    {
        using var game = TestGame.Start();
        game.Add(new SceneObject("Camera") { new Camera() });
        game.Add(new SceneObject("Fire")
        {
            new ParticleSystem
            {
                Rate = 200, Loops = true, PlaysOnStart = true, Trails = new(), StartLifetime = (0.2f, 0.6f),
                ColorOverLifetime = new Gradient(Color.White, Color.Clear), SizeOverLifetime = Curve.Line(1, 0),
            },
        });
        var painter = new Painter();
        for (var i = 0; i < 120; i++) Frame();

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 200; i++) Frame();
        }));

        void Frame()
        {
            game.Step();
            game.Game.View.Fill(painter);
        }
    }
}
