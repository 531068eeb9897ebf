/*
 * Builds and fills a podium for the top of a table. Podium owns three pillars, each a StandingView
 * that lays out its portrait, number, name and score around its fixed place, with a PillarFace
 * painted behind them. Build places the pillars once, and Show then fills them from the list or
 * hides them.
 */
namespace Spindrift.Leaderboards;

/// <summary>The first three of a table on pillars, with the crowned winner in the middle.</summary>
public sealed class Podium
{
    public const float Width = 980, Height = 500;

    /// <summary>
    /// Index i holds place i + 1, and both Show and the Pillars list rely on that order.
    /// </summary>
    readonly Pillar[] _pillars = [new(1), new(2), new(3)];

    /// <summary>The pillars, first place first.</summary>
    public IReadOnlyList<StandingView> Pillars => _pillars;

    /// <param name="box">A box of <see cref="Width"/> by <see cref="Height"/>. The pillars stand on its lower edge.</param>
    public SceneObject Build(Box box) => new("Podium", box)
    {
        _pillars[1].Build(x: 2, width: 304, height: 224), _pillars[2].Build(x: 674, width: 304, height: 202),
        _pillars[0].Build(x: 310, width: 360, height: 284),
    };

    /// <summary>Shows the first three places. A place that nobody holds has no pillar.</summary>
    public void Show(IReadOnlyList<Standing> table)
    {
        // The position in the list decides the pillar, not Standing.Place, so the table must be
        // sorted. The condition also assigns: with two standings the third pillar is switched off
        // and not filled.
        for (var i = 0; i < _pillars.Length; i++)
            if (_pillars[i].Object.ActiveSelf = i < table.Count) _pillars[i].Show(table[i]);
    }

    sealed class Pillar(int place) : StandingView
    {
        readonly Label _name = NameLabel(Fonts.Action(36, Palette.White).Lifted(), TextAlign.Centre).Shrinks(26),
            _score = Fonts.Number(place == 1 ? 52 : 44, Palette.White).Lifted().Says().Shrinks(26);

        internal SceneObject Build(float x, float width, float height)
        {
            var (color, size) = (Places.ColorOf(place), place == 1 ? 200 : 168);
            // The foot is how far the portrait reaches down into the pillar. For the winner it is
            // 200 * 0.5 - 18 = 82, so the portrait starts at 82 - 200 = -118, above the pillar's
            // top; the name and score are placed below the foot.
            var (disc, foot) = (size * 0.36f, size * 0.5f - 18);
            var portrait = Avatar.Portrait(Box.At((width - size) / 2, foot - size, size, size), color);
            portrait.Add(new PlateFace { Tones = new(color, color, color, color, Palette.Ink), Outline = 4 }
                .In(Box.On(0.5f, 0, disc, disc, y: disc * 0.36f), Fonts.Number(disc * 0.68f, Palette.Ink).Says($"{place}").In(Box.Fill())));
            if (place == 1) portrait.Add(new Icon(Icons.Crown).In(Box.On(0.5f, 1, 132, 132, y: 44)));
            return Pressable(Box.At(x, Height - height, width, height),
                new PillarFace(place).In(Box.Fill()), portrait,
                _name.At(14, foot + 14, width - 28, 46), _score.At(14, foot + 58, width - 28, 60));
        }

        /// <summary>
        /// The third place pops in at once, the second after 0.08 and the winner last, after 0.16.
        /// </summary>
        protected override void Enable() => Avatar.Object.PopIn(delay: 0.08f * (3 - place));

        protected override void Fill(Standing standing) => (_name.Text, _score.Text) = (standing.Name, standing.Score);
    }

    sealed class PillarFace(int place) : Drawable
    {
        /// <summary>
        /// Indexed by place - 1, so a face can be drawn only for places 1 to 3.
        /// </summary>
        static readonly Paint[] s_paints =
        [
            new(Color.Hex("#F7B02C"), Color.Hex("#B5620F"), 0.5f, Color.Hex("#6E3407")),
            new(Color.Hex("#69AEC0"), Color.Hex("#326B7C"), 0.5f, Color.Hex("#1A4452")),
            new(Color.Hex("#C4692A"), Color.Hex("#7E3C19"), 0.5f, Color.Hex("#4C2210")),
        ];

        protected override void Draw(Painter painter)
        {
            var (area, corners) = (Object.Box!.Rect, Corners.Top(34));
            // Painted from back to front: a dark outline 5 wider, the place's colour, then the
            // gradient 4 shorter, which leaves a strip of that colour visible.
            painter.Round(area.Grown(5), corners.Grown(5), Palette.Abyss0);
            painter.Round(area, corners, Places.ColorOf(place));
            painter.Round(area with { Height = area.Height - 4 }, corners, s_paints[place - 1]);
        }
    }
}
