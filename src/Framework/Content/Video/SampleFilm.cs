/*
 * Play registers the film and asks the video controller to show it, which calls Build for the
 * scene. Draw derives the whole picture from the real time since Enable and keeps nothing between
 * frames. An instance also serves as the wait before the film: it then only delays the start by
 * 0.3 seconds.
 */
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>The gallery's sample film: rings line up their gaps, and the ball leaves through them.</summary>
sealed class SampleFilm : Drawable, IAwaitable
{
    const string File = "sample.mp4";
    const float Seconds = 6, InLine = 3.6f, Gap = 46;
    const int Rings = 6;

    double _begun;

    internal static void Play(bool isHeldBack)
    {
        Film.Add(File, new Film(Seconds, Build));
        Resolver.Find<VideoPlayerController>()?.Play(File, isHeldBack ? new SampleFilm() : null);
    }

    IEnumerator IAwaitable.Do()
    {
        yield return Wait.RealSeconds(0.3f);
    }

    protected override void Enable() => _begun = Time.Real;

    protected override void Draw(Painter painter)
    {
        var time = (float)(Time.Real - _begun);
        // Falls from 1 at the start to 0.25 at 1.8 seconds and 0 at 3.6. Without the lower limit,
        // the square would grow again afterwards.
        var apart = MathF.Pow(MathF.Max(0, 1 - time / InLine), 2);
        for (var i = 0; i < Rings; i++)
        {
            // Even and odd rings turn in opposite directions. Ring 0 starts at 290 and ring 1 at
            // -180, and all reach 90 when apart is 0.
            var gapAt = 90 + apart * (i % 2 == 0 ? 1 : -1) * (200 + 70 * i);
            painter.Arc(default, 130 + 62 * i, 16, gapAt + Gap / 2, 360 - Gap, Palette.Foam.Fade(1 - 0.13f * i));
        }
        // Stays 0 until the gaps are in line. At 6 seconds it is 2.4, which puts the ball about
        // 2419 units along.
        var flown = MathF.Max(0, time - InLine);
        var ball = new Vector2(0, 30 * apart * MathF.Sin(5 * time) + 420 * flown * flown);
        painter.Glow(ball, 150, Paint.Light(Palette.SaffronLo, 0.7f));
        painter.Circle(ball, 32, new Paint(Palette.White, Palette.SaffronHi));
    }

    static SceneObject Build()
    {
        var harp = AudioManager.Instance?.SoundController.GetShortNameToSound.GetValueOrDefault("LevelUp") as SimpleSound;
        return new SceneObject("Sample", Box.Fill())
        {
            new SoundSource { Clip = harp?.clip, Delay = InLine, PlaysOnStart = true },
            new SampleFilm().At(540, 860, 0, 0),
            Fonts.Display(130).Lifted().Says("Spindrift").At(90, 1420, 900, 160),
        };
    }
}
