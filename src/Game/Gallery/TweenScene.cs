using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Every easing as a runner on its lane, a card that pops in again and again, and a coin on a curved way.</summary>
static class TweenScene
{
    internal static SceneObject Build()
    {
        var eases = Enum.GetValues<Ease>();
        return new SceneObject("Tweens", Box.Fill())
        {
            new Canvas(),
            new SceneObject("Ground", Box.Fill()) { new Image { Color = Palette.Abyss2 } },
            eases.Select((ease, i) => new SceneObject("Lane", Box.At(60, 60 + i * 90, 960, 70))
            {
                new WellFace(),
                new SceneObject("Name", Box.Fill(20)) { new Label { Text = ease.ToString(), Style = Kit.Type.BodyLight(28), Align = TextAlign.Left } },
                new SceneObject("Runner", Box.On(0, 0.5f, 60, 60, 240)) { new Image { Sprite = Sheet.Current.Find("coin") }, new Runner { Ease = ease } },
            }),
            new SceneObject("Card", Box.At(376, 1000, 328, 500)) { new TileFace(), new CanvasGroup(), new Popping() },
            new SceneObject("Coin", Box.At(60, 1600, 90, 90)) { new Image { Sprite = Sheet.Current.Find("gem") }, new Flying() },
        };
    }

    sealed class Runner : Component
    {
        public Ease Ease;

        protected override void Start() => Object.Box.SlideTo(new Vector2(880, 0), 1.5f).Ease(Ease).PingPong();
    }

    sealed class Popping : Component
    {
        protected override void Start() => Pop();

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
            var start = Object.Position;
            var way = CurvedPath.Bezier(start, start + new Vector3(100, 500, 0), start + new Vector3(700, 500, 0), start + new Vector3(860, 0, 0));
            Object.MoveAlong(way, 2).Repeat();
        }
    }
}
