using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>The place of a reef on the chart, and a number from 0 to 1 that varies its look.</summary>
readonly record struct Reef(Vector2 Centre, float Radius, float Whim);

/// <summary>Draws the contents of the map fragments. All of it is faint, as it lies behind everything else.</summary>
static class SeaDrawings
{
    public const float Extents = 10;

    /// <summary>The three reefs of a fragment. They are always the same, and none crosses the fragment's border.</summary>
    public static IEnumerable<Reef> Reefs(int fragment, Vector2 place)
    {
        var dice = new SeededRandom(fragment * 7919 + 31);
        var turn = Roll(dice) * MathF.Tau;
        for (var i = 0; i < 3; i++)
        {
            var radius = i == 0 ? 2.7f + 0.9f * Roll(dice) : 1.1f + 0.9f * Roll(dice);
            var way = SeaDrawing.Way(turn + i * 2.1f + 0.5f * Roll(dice));
            yield return new Reef(place + way * (Extents - 1.4f * radius - 0.6f), radius, Roll(dice));
        }
    }

    /// <summary>Draws reefs of broken rings. Straight lines across the fragment would look like the seams of tiles.</summary>
    public static SeaDrawing Ground(int fragment, Vector2 place)
    {
        var drawing = new SeaDrawing(Extents);
        var dice = new SeededRandom(fragment);
        foreach (var reef in Reefs(fragment, place))
        {
            var centre = reef.Centre - place;
            drawing.Spot(centre, reef.Radius * 1.4f, Palette.Abyss0.Fade(0.26f));
            drawing.Spot(centre, reef.Radius * 0.5f, Palette.MintLo.Fade(0.09f));
            for (var radius = reef.Radius; radius > 0.3f; radius -= 0.48f)
            {
                var color = Color.Mix(Palette.Mint, Palette.Azure, radius / reef.Radius).Fade(0.17f - 0.08f * radius / reef.Radius);
                drawing.Arc(centre, radius, 0.13f, Roll(dice) * MathF.Tau, 3.2f + 2.4f * Roll(dice), color);
            }
        }
        return drawing;
    }

    /// <summary>Draws bands of light. Their course depends only on the place, so they continue in the neighbouring fragments.</summary>
    public static SeaDrawing Water(Vector2 place)
    {
        var drawing = new SeaDrawing(Extents);
        foreach (var y in (float[])[-6.6f, 0, 6.6f])
        {
            drawing.Add(13, 3, (along, lane) =>
            {
                var x = (2 * along - 1) * Extents;
                var phase = (place.X + x) * 0.21f + (place.Y + y) * 0.9f;
                var light = lane == 1 ? 0.028f + 0.022f * MathF.Sin(phase * 1.3f) : 0;
                return (new Vector2(x, y + MathF.Sin(phase) + (lane - 1) * 1.7f), Palette.Azure.Fade(light));
            });
        }
        return drawing;
    }

    /// <summary>Draws plain water that gets darker towards the south.</summary>
    public static SeaDrawing Simple(Vector2 place)
    {
        var drawing = new SeaDrawing(Extents);
        drawing.Add(2, 2, (along, lane) =>
        {
            var corner = new Vector2(2 * lane - 1, 2 * along - 1) * Extents;
            return (corner, Palette.Abyss0.Fade(0.12f - 0.003f * (place.Y + corner.Y)));
        });
        return drawing;
    }

    static float Roll(SeededRandom dice) => (float)dice.NextDouble();
}
