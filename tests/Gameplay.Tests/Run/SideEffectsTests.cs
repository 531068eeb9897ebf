/*
 * Plays the particle effects of a run and checks the colours they take for a side. The tests with
 * particles start a game around RunParticles.Build first, because they reach the controller
 * through the static ParticlesController.Instance. The colour test calls DuelSideTint directly and
 * needs no game.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class SideEffectsTests
{
    static readonly Color s_blue = new(0, 0.5f, 1), s_red = new(1, 0, 0);

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 41)]
    public void A_ring_bursts_along_its_whole_length(float radius, int particles)
    {
        using var game = TestGame.Start(() => RunParticles.Build());
        var effects = ParticlesController.Instance!;
        effects.PlayDestroyerParticle(radius);
        Assert.Equal(particles, effects.m_particleDestroyer.ParticleCount);
    }

    [Fact]
    public void The_light_of_a_lost_ball_is_seen_while_the_world_stands_still()
    {
        using var game = TestGame.Start(() => RunParticles.Build());
        var services = new Services();
        // The time scale has to be registered before the effect is played, or the world could not
        // be stopped through it.
        services.Register<ITimeScale>(new Speed());
        Resolver.D = services;
        ParticlesController.Instance!.PlayPlayerDestroyParticle(1, 1);
        var seen = new List<(bool IsLit, float Speed)>();
        for (var frame = 0; frame < 6; frame++)
        {
            game.Step();
            seen.Add((ParticlesController.Instance.m_particlePlayerDestroy.ParticleCount > 0, Time.Scale));
        }
        Assert.All(seen, frame => Assert.True(frame.IsLit));
        // Of six frames exactly three stand still, and the light must be there in all six, so it
        // cannot depend on scaled time.
        Assert.Equal(3, seen.Count(frame => frame.Speed == 0));
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>
    /// Ignores the source, so requests do not stack: one Remove sets the scale to 1 whoever had set
    /// it.
    /// </summary>
    sealed class Speed : ITimeScale
    {
        public void Set(object source, float scale) => Time.Scale = scale;

        public void Remove(object source) => Time.Scale = 1;
    }

    [Fact]
    public void Each_side_has_its_own_copy_of_an_effect()
    {
        using var game = TestGame.Start(() => RunParticles.Build());
        var effects = ParticlesController.Instance!;
        var root = effects.m_particleCritTransform;
        // Counted before anything is played, so that Skip leaves just the copies made by this
        // test.
        var siblings = root.Parent!.Children.Count;

        effects.StopFrostParticle(s_blue);
        effects.PlayCritParticle(default, Vector2.UnitX, s_blue);
        effects.PlayCritParticle(default, Vector2.UnitX, s_blue);
        effects.PlayCritParticle(default, Vector2.UnitX, s_red);
        effects.PlayCritParticle(default, Vector2.UnitX, null);
        // Four calls leave two copies: the second blue one reuses the first, and null plays the
        // original. The name carries the colour, as 0.5 becomes 80 in hex.
        Assert.Equal(["Crit (0080FF)", "Crit (FF0000)"], root.Parent.Children.Skip(siblings).Select(o => o.Name));

        game.Step();
        var blue = effects.InSide(effects.m_particleCrit, root, s_blue, create: false)!;
        Assert.NotSame(effects.m_particleCrit, blue);
        Assert.Equal((true, 180), (blue.ParticleCount > 0, MathF.Round(blue.Object.Parent!.Angle + 90)));
        Assert.Equal(s_blue.ToHsv().Hue, blue.StartColor.Color.ToHsv().Hue, 3);
        // Even with create: true this effect comes back itself, not a copy, when asked for with
        // the crit root.
        Assert.Same(effects.m_particleTouch, effects.InSide(effects.m_particleTouch, root, s_blue, create: true));
    }

    [Fact]
    public void White_turns_pale_and_colours_take_the_side_s_hue()
    {
        // The hue stays that of blue at full value and only the saturation differs: hex 59 is 89,
        // and 1 - 89/255 is about 0.65. In the same way the frost ring has 0.35 and the crit text
        // 0.55.
        Assert.Equal("59ACFF", DuelSideTint.TintWhite(Color.White, s_blue).ToHex());
        var burn = DuelSideTint.BurnRingColor(s_blue);
        Assert.Equal((s_blue.ToHsv().Hue, 1), (burn.ToHsv().Hue, burn.ToHsv().Value));
        Assert.Equal("A6D2FF", DuelSideTint.FrostRingColor(s_blue).ToHex());
        Assert.Equal("73B9FF", DuelSideTint.DamageTextColor(s_blue, crit: true).ToHex());
        Assert.Equal(s_red, DuelSideTint.DamageTextColor(null, crit: true));

        var colors = MinMaxGradient.Between(new Gradient(s_red, Color.White), new Gradient(s_red, s_red));
        var mapped = DuelSideTint.Map(colors, s_blue, grey: false);
        Assert.Equal((MinMaxGradientMode.TwoGradients, s_blue.ToHsv().Hue), (mapped.Mode, mapped.GradientMin!.At(0).ToHsv().Hue));
        MinMaxGradient grey = Color.White;
        Assert.Equal(grey, DuelSideTint.MapTrail(grey, s_blue, inheritsParticleColor: true));
    }
}
