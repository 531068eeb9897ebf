/*
 * Checks the effects that accompany play: floating numbers, flying resource icons, a floating
 * element and confetti. Each test starts its own TestGame, moves time on by Step or Play where the
 * effect needs it, and reads either scene state, painted vertices or the notes of a fake. Texts
 * takes the place of RunHud.Texts and Recorder that of the services behind Resolver.D; both places
 * are static, so the fakes are put there after the game has started and before the effect they are
 * to note.
 */
using System.Numerics;
using Spindrift.Dormant;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class EffectsTests
{
    /// <summary>
    /// In the short rows the last number equals the text's length: 4 for "1.2K", 2 for "~1", 0 for
    /// no text. Both spellings of K must give the same numbers.
    /// </summary>
    [Theory]
    [InlineData("1.2K", 196629, 80000, 0, 4)]
    [InlineData("1.2k", 196629, 80000, 0, 4)]
    [InlineData("999999999999999999999999999999", 999999, 999999, 999999, 999923)]
    [InlineData("~1", 1900, 0, 0, 2)]
    [InlineData("", 0, 0, 0, 0)]
    public void A_particle_carries_its_whole_text(string text, float first, float second, float seventh, float last)
    {
        using var game = TestGame.Start(TextRendererParticleSystem.Build);
        var texts = TextRendererParticleSystem.Instance!;
        // The "7" goes first, so the tested text is particle 1; the last assertion then shows that
        // the second spawn left the data of particle 0 alone.
        texts.SpawnParticle(Vector3.Zero, "7", Color.White);
        texts.SpawnParticle(Vector3.Zero, text, Color.White);

        List<Vector4> one = [], two = [];
        var particles = texts.Object.Get<ParticleSystem>()!;
        particles.GetCustomData(1, one);
        particles.GetCustomData(2, two);

        // Each stream gives four floats per particle, so Z and W of the second stream are the
        // seventh and eighth.
        Assert.Equal((first, second), (one[1].X, one[1].Y));
        Assert.Equal((seventh, last), (two[1].Z, two[1].W));
        Assert.Equal((790000, 1), (one[0].X, two[0].W));
    }

    [Fact]
    public void A_damage_number_is_drawn_from_glyphs_rises_and_fades_and_a_critical_one_is_larger()
    {
        var font = new Font("plain") { CapHeight = 0.5f };
        // Only these three characters get a glyph, all of the same size, so any other text would
        // need more entries here.
        foreach (var c in "148") font.Glyphs[c] = new Glyph(new Rect(0.5f, 0.5f, 0.1f, 0.1f), new Rect(0, 0, 0.5f, 0.5f), 0.5f);
        var devices = new Devices();
        devices.Sheet.Fonts[font.Name] = font;
        using var game = TestGame.Start(() => new SceneObject("Run")
        {
            new SceneObject("Camera") { new Camera { CanvasUnits = 70 } },
            TextRendererParticleSystem.Build(),
        }, devices);

        RunHud.Texts!.SpawnParticle(new Vector3(1, 0, 0), "148", Color.White);
        game.Play(0.3f);
        var plain = Drawn(game, out var early);
        // With 70 canvas units to a world unit, x = 1 lies 70 to the right of the middle: 540 + 70
        // = 610.
        Assert.Equal(610, (plain.X + plain.Right) / 2, 1f);
        game.Play(0.28f);
        var late = Drawn(game, out var faint);
        Assert.InRange(late.Centre.Y - 960, 52, 61);
        // The shift leaves the colour's top byte, its opacity, which must have dropped between the
        // two looks.
        Assert.True(faint >> 24 < early >> 24);
        game.Play(0.1f);

        // Measured 0.3 seconds after its spawn, as the plain number was, so that both widths
        // belong to the same age.
        RunHud.Texts!.SpawnParticle(new Vector3(1, 0, 0), "148", new Color(1, 0, 0), isCritical: true);
        game.Play(0.3f);
        Assert.InRange(Drawn(game, out _).Width / plain.Width, 1.6f, 1.8f);
    }

    [Fact]
    public void In_a_tight_ring_hits_add_up_into_one_number_and_a_lost_ball_takes_it_along()
    {
        using var play = new Play();
        var texts = new Texts();
        play.Start(Play.Ring(scale: 1.8f), Play.Ring(scale: 2.4f));
        RunHud.Texts = texts;
        // Three hits of 2.4 within one frame make the single "7.2".
        for (var i = 0; i < 3; i++) play.Hit(2.4f);
        play.Game.Step();
        // These come a frame later and form a sum of their own, which has to wait: it is still
        // missing after 0.2 seconds and there 0.1 later. 30 + 40.5 = 70.5 is told as "70!", as one
        // critical hit marks the whole sum.
        play.Hit(30);
        play.Hit(40.5f, crit: true);
        play.Game.Play(0.2f);
        Assert.Equal(["clear", "7.2 at 2.7"], texts.Told);
        play.Game.Play(0.1f);
        Assert.Equal(["clear", "70! at 2.7"], texts.Told[2..]);

        play.Hit(5);
        // The ball goes before the 5 has been shown, so only a "clear" may follow, even after half
        // a second.
        play.Run.DestroyPlayer("crush");
        play.Game.Play(0.5f);
        Assert.Equal("clear", Assert.Single(texts.Told[4..]));
    }

    sealed class Texts : IFloatingTexts
    {
        public List<string> Told { get; } = [];

        /// <summary>
        /// Notes the bare message, without " at ", so a number that flies instead of standing would
        /// break the expected lists.
        /// </summary>
        public void SpawnParticle(Vector3 position, string message, Color color, bool isCritical = false) => Told.Add(message);

        /// <summary>
        /// Invariant formatting keeps the decimal point the same under every culture that the tests
        /// run in.
        /// </summary>
        public void Stand(Vector3 position, string message, Color color, bool isCritical) =>
            Told.Add(FormattableString.Invariant($"{message}{(isCritical ? "!" : "")} at {position.Y:0.0}"));

        public void Clear() => Told.Add("clear");
    }

    /// <summary>What the last letters' faces cover, in pixels, and their colour.</summary>
    static Rect Drawn(TestGame game, out uint color)
    {
        var painter = new Painter();
        game.Game.View.Fill(painter);
        // Twelve vertices are the three letters of "148" with four corners each. They are taken
        // from the end of the list, so whatever is painted after the number would be measured in
        // its place.
        var faces = painter.Vertices[^12..];
        color = faces[0].Color;
        Span<Vector2> corners = stackalloc Vector2[12];
        for (var i = 0; i < 12; i++) corners[i] = faces[i].Place;
        return Rect.Around(corners);
    }

    [Fact]
    public void Granted_resources_fly_as_a_few_icons()
    {
        using var game = TestGame.Start();
        var granted = new Dictionary<string, int> { ["SOF2"] = 120, ["HAR1"] = 3, ["UNI1"] = 0 };
        ResourcesAnimation.Tween(Vector2.One, granted, 5, 1, 0.1f);

        var recorder = new Recorder();
        recorder.Register();
        // The same call as above, which came before the recorder was registered, so Told holds the
        // icons of this one alone.
        ResourcesAnimation.Tween(Vector2.One, granted, 5, 1, 0.1f);

        // The 5 caps the icons per resource: 120 becomes 5, 3 stays 3, and 0 is still passed on.
        Assert.Equal(["SOF2 5", "HAR1 3", "UNI1 0"], recorder.Told);
    }

    [Fact]
    public void A_floating_element_comes_home_and_goes_on_where_its_loop_stood()
    {
        using var game = TestGame.Start();
        var card = new SceneObject("Card", Box.On(0.5f, 0.5f, 100, 100, 7, 0));
        var motion = new FlyAnimation { m_rt = card, m_offsetFly = new Vector2(0, 10), m_flyCurve = Curve.Line(0, 1), m_speed = 1 };
        motion.Fly(false);
        game.Add(new SceneObject("Canvas", Box.Fill()) { new Canvas(), card, new SceneObject("Motion", Box.Fill()) { motion } });
        motion.Fly(true);
        // Half a loop at speed 1, so the card stands at half of the offset: 0.5 × 10 = 5.
        game.Step(30);
        Assert.Equal(5, card.Box!.Place.Y, 0.01f);

        motion.Fly(false);
        Assert.Equal(new Vector2(7, 0), card.Box.Place);
        motion.Fly(true);
        // Stopping put the card back at (7, 0) but kept the loop's time: 0.5 + 0.25 = 0.75 gives
        // 7.5. Thirty more steps reach 1.25, which wraps to 0.25 and gives 2.5.
        game.Step(15);
        Assert.Equal(7.5f, card.Box.Place.Y, 0.01f);
        game.Step(30);
        Assert.Equal(2.5f, card.Box.Place.Y, 0.01f);
    }

    [Fact]
    public void Confetti_bursts_three_times_over_its_picture()
    {
        using var game = TestGame.Start();
        var recorder = new Recorder();
        recorder.Register();
        var picture = new SpriteRenderer { Sprite = Sprite.Whole(new Texture(200, 100, new byte[200 * 100 * 4])) };
        var burst = new ParticleSystem { Burst = 10, StartLifetime = 0.2f, Duration = 0.1f };
        var confetti = new Confetti { m_spriteRenderer = picture, m_particleSystem = burst };
        game.Add(new SceneObject("Win", at: new Vector3(10, 0, 0)) { picture, confetti, new SceneObject("Burst") { burst } });

        confetti.CompleteLevel();
        // Each pair holds the seconds to play on and the total of bursts by then. The looks fall
        // at 0.9, 1.1, 1.6, 2.1 and 4.1 seconds, and the last one shows that no fourth burst
        // follows.
        foreach (var (until, bursts) in new[] { (0.9f, 0), (0.2f, 1), (0.5f, 2), (0.5f, 3), (2, 3) })
        {
            game.Play(until);
            Assert.Equal(bursts, recorder.Told.Count);
        }
        var at = burst.Object.WorldPosition;
        Assert.True(picture.WorldBounds.Contains(new Vector2(at.X, at.Y)));
    }

    sealed class Recorder : IVFXSystem, IVibrationSystem
    {
        public List<string> Told { get; } = [];

        public void Register()
        {
            // Replaces the whole resolver, so services registered earlier can't be reached through
            // Resolver.D any more.
            var services = new Services();
            services.Register<IVFXSystem>(this);
            services.Register<IVibrationSystem>(this);
            Resolver.D = services;
        }

        public void PlayFromScreenPosition(VFXSystemSpaceMode space, string key, Vector2 start, int count, float flight, float step) =>
            Told.Add($"{key} {count}");

        public void PlayVibration(VibrationPresetType preset) => Told.Add($"{preset}");

        public Vector2 ConvertCoordinatesWorldToScreenPoint(Vector3 world) => default;

        public void Discard(string key) { }

        public void SetGameCamera(Camera camera) { }

        public void NotifyCollectableArrivalTiming(string key, float seconds) { }

        public void HoldCollectable(string key, float longest) { }
    }
}
