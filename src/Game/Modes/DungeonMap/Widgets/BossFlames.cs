/*
 * Simulates and draws a fixed set of flames, each with its own random life, size and sway. The
 * array holds the back flames first and the front ones after them, so drawing in index order puts
 * the bright flames on top. Each Draw ages the flames by the real time since the last one,
 * relights those that have burnt out in the same slot, and passes the resulting position, size and
 * opacity to DrawTongue.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>The fire behind an available boss: wide red flames, with smaller bright ones in front, repeated endlessly.</summary>
sealed class BossFlames
{
    const int BackFlames = 9, FrontFlames = 7, Rows = 10;

    /// <summary>Converts sizes that are given for a hex 240 wide.</summary>
    const float Scale = DungeonHexView.Width / 240;

    static readonly Color s_front = Color.Hex("#FF9A2E");

    readonly Flame[] _flames = new Flame[BackFlames + FrontFlames];
    /// <summary>
    /// The seed is constant, so each instance burns with the same sequence of flames.
    /// </summary>
    readonly SeededRandom _random = new(BackFlames);
    double _drawnAt = Time.UnscaledNow;

    public BossFlames()
    {
        for (var i = 0; i < _flames.Length; i++)
        {
            var isFront = i >= BackFlames;
            _flames[i] = Light(isFront);
            // Spreads the starting ages evenly over the lifetimes, so that the flames of a layer
            // don't rise and vanish in step. The first front flame starts at 0.5 / 7 of its life,
            // about 7%.
            _flames[i].Age = _flames[i].Life * (isFront ? (i - BackFlames + 0.5f) / FrontFlames : (float)i / BackFlames);
        }
    }

    public void Draw(Painter painter)
    {
        // The step is limited because a long gap between draws would take the flames past their
        // lives at once, and they would all restart together at age 0.
        var seconds = MathF.Min(Game.LongestStep, (float)(Time.UnscaledNow - _drawnAt));
        _drawnAt = Time.UnscaledNow;
        for (var i = 0; i < _flames.Length; i++)
        {
            var isFront = i >= BackFlames;
            ref var flame = ref _flames[i];
            if ((flame.Age += seconds) >= flame.Life) flame = Light(isFront);
            var t = flame.Age / flame.Life;
            // The foot climbs with age, from 2% of the hex height to 44% for back flames and 32%
            // for front ones, and sways more widely the higher it gets.
            var foot = new Vector2(
                DungeonHexView.Width * flame.X + 10 * t * MathF.Sin(flame.SwayPhase + flame.Age * flame.SwaySpeed),
                DungeonHexView.Height * ((isFront ? 0.3f : 0.42f) * t + 0.02f));
            var size = Scale * new Vector2(flame.Width * (1 - 0.45f * t), flame.Height * (0.7f + 0.5f * MathF.Sin(MathF.PI * t)));
            // Opacity rises from 0 during the first 15% of life and falls back to 0 at the end, so
            // relighting a slot causes no visible jump.
            DrawTongue(painter, foot, size, isFront ? s_front : Palette.CoralLo, MathF.Pow(1 - t, 1.5f) * MathF.Min(1, t / 0.15f) * 0.95f);
        }
    }

    /// <summary>Draws a flame, round below and pointed above, opaque in the middle and transparent at the edges.</summary>
    static void DrawTongue(Painter painter, Vector2 foot, Vector2 size, Color color, float alpha)
    {
        ReadOnlySpan<float> lanes = [-1, -0.3f, 0.3f, 1];
        painter.Use(null);
        var patch = painter.Take((Rows + 1) * lanes.Length, Rows * (lanes.Length - 1) * 6);
        for (var row = 0; row <= Rows; row++)
        {
            var v = (float)row / Rows;
            // The lowest 30% follows a quarter circle and the rest narrows to a point. Both
            // formulas give 1 at v = 0.3, so the outline has no step there.
            var half = 0.45f * size.X * (v < 0.3f ? MathF.Sqrt(1 - (1 - v / 0.3f) * (1 - v / 0.3f)) : MathF.Pow((1 - v) / 0.7f, 0.65f));
            var ink = Ink.Pack(color, painter.Alpha * alpha * (1 - 0.45f * v));
            for (var lane = 0; lane < lanes.Length; lane++)
            {
                var at = Vector2.Transform(foot + new Vector2(half * lanes[lane], size.Y * v), painter.Place);
                // Only the two inner lanes carry colour; the outer ones are fully transparent, and
                // blending between them makes the soft edge.
                patch.Vertices[row * lanes.Length + lane] = new Vertex(at, Painter.White, lane is 1 or 2 ? ink : 0);
            }
        }
        Painter.StripIndices(patch, Rows + 1, lanes.Length);
    }

    Flame Light(bool isFront) => isFront
        ? new Flame(Any(0.7f, 1.2f), Any(-0.26f, 0.26f), Any(70, 110), Any(110, 170), Any(3, 6), Any(0, MathF.Tau))
        : new Flame(Any(0.9f, 1.5f), Any(-0.36f, 0.36f), Any(100, 150), Any(170, 240), Any(3, 6), Any(0, MathF.Tau));

    float Any(float least, float most) => float.Lerp(least, most, (float)_random.NextDouble());

    record struct Flame(float Life, float X, float Width, float Height, float SwaySpeed, float SwayPhase, float Age = 0);
}
