/*
 * Demonstrates tweens through three small components that start their animation in Start. Build
 * makes one lane per Ease value, so a new easing gets a lane without further work. Runner swings
 * back and forth, Popping reschedules itself, and Flying repeats a curve.
 */
using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Every easing as a runner in its own lane, a card that keeps popping in, and a coin on a curved path.</summary>
static class TweenScene
{
    internal static SceneObject Build() => new("Tweens", Box.Fill())
    {
        new Canvas(),
        new StripFace(Palette.Abyss2).In(Box.Fill()),
        Enum.GetValues<Ease>().Select(static (ease, i) => new WellFace().At(60, 60 + i * 90, 960, 70,
            Fonts.BodyLight(28).Says($"{ease}", TextAlign.Left).In(Box.Fill(20)),
            new Icon(Icons.Coin).In(Box.On(0, 0.5f, 60, 60, x: 240)).With(new Runner { Ease = ease }))),
        new TileFace().At(376, 1000, 328, 500).With(new CanvasGroup()).With(new Popping()),
        new Icon(Icons.Gem).At(60, 1600, 90, 90).With(new Flying()),
    };

    sealed class Runner : Component
    {
        /// <summary>
        /// Set by the object initializer, so it is known before Start reads it.
        /// </summary>
        public Ease Ease;

        protected override void Start() => Object.Box.SlideTo(new Vector2(880, 0), 1.5f).Ease(Ease).PingPong();
    }

    sealed class Popping : Component
    {
        protected override void Start() => Pop();

        /// <summary>
        /// The last tween ends 1.4 seconds in, so all are done when the next round begins at 2.
        /// Each From resets its value, or later rounds would have nothing to animate.
        /// </summary>
        void Pop()
        {
            Object.ScaleTo(1, 0.28f).From(0.7f).Ease(Ease.BackOut).After(0.3f);
            Object.Get<CanvasGroup>()!.FadeTo(1, 0.2f).From(0).After(0.3f);
            Object.TurnTo(new Vector3(0, 180, 0), 0.4f).From(0).After(1);
            Object.Later(2, Pop);
        }
    }

    sealed class Flying : Component
    {
        protected override void Start()
        {
            // Read here so that the curve is relative to where the layout put the icon.
            var start = Object.Position;
            Vector3 rise = new(100, 500, 0), fall = new(700, 500, 0), end = new(860, 0, 0);
            Object.MoveAlong(CurvedPath.Bezier(start, start + rise, start + fall, start + end), 2).Repeat();
        }
    }
}
