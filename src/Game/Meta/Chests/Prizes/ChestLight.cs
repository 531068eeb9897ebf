using System.Numerics;

namespace Spindrift.Meta;

/// <summary>The light of an opening chest: a ring, rays, a warm glow and sparks. It must lie behind the chest.</summary>
public sealed class ChestLight : Component
{
    static readonly Gradient s_dying = new(Color.White, Color.White.Fade(0));

    readonly CanvasGroup _light = new() { Alpha = 0, BlocksTouches = false };
    readonly WaveFace _wave = new() { Enabled = false };

    readonly ParticleSystem m_particleSystem = new()
    {
        Duration = 0.1f, Burst = 90, IsUnscaled = true, StartLifetime = (0.5f, 1.4f), StartSpeed = (600, 2000), StartSize = (14, 34),
        Stretch = 4, Drag = 0.9f, Gravity = 900, Picture = "spark", IsLight = true, ColorOverLifetime = s_dying,
        StartColor = MinMaxGradient.AnyOf(new Gradient(Palette.SaffronLo, Palette.Lamp)), Shape = { Radius = 50 },
    };

    /// <param name="at">The place in pixels.</param>
    /// <param name="seconds">Seconds until it begins to fade.</param>
    public void Play(Vector2 at, float seconds)
    {
        Object.WorldPosition = new Vector3(at, 0);
        m_particleSystem.Play();
        var light = _light.Object;
        light.CancelTweens();
        light.ScaleTo(1, 0.4f).From(0.2f).Ease(Ease.BackOut).Unscaled();
        _light.Fade(visible: true, 0.08f);
        light.Later(seconds, () => _light.Fade(visible: false, 0.6f)).Unscaled();
        _wave.Enabled = true;
        light.Count(0, 1, 0.5f, share => (_wave.Share, _wave.Enabled) = (share, share < 1)).Ease(Ease.QuadOut).Unscaled();
    }

    protected override void Wake() => Object.Add([
        _light.In(Box.Fill(),
            new RaysFace { Color = Palette.SaffronLo.Fade(0.4f), IsLight = true, Count = 14, Length = 820, Speed = 14 }.In(Box.Fill()),
            new GlowFace { Color = Palette.SaffronLo.Fade(0.75f), Blur = 190 }.In(Box.Of(380, 380))),
        _wave.In(Box.Fill()),
        m_particleSystem.In(Box.Of(0, 0)),
    ]);

    sealed class WaveFace : Drawable
    {
        public float Share;

        protected override void Draw(Painter painter) =>
            painter.Ring(Object.Box!.Rect.Centre, 90 + 430 * Share, 4 + 44 * (1 - Share), Paint.Light(Palette.SaffronHi, 1 - Share));
    }
}
