using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>A layer of a map fragment: strips of coloured points around the fragment's centre. It stays smooth at every zoom.</summary>
public sealed class SeaDrawing(float extents) : EngineObject
{
    /// <summary>Rows of points with their colours, the number of points in a row, and the area that they cover.</summary>
    internal sealed record Strip(Vector2[] Places, uint[] Inks, int Across, Rect Area);

    /// <summary>Half the width and height.</summary>
    public float Extents => extents;

    internal List<Strip> Strips { get; } = [];

    /// <param name="corner">Returns the point for a share of the length, from 0 to 1, and an index within the row.</param>
    public void Add(int rows, int across, Func<float, int, (Vector2 Place, Color Color)> corner)
    {
        var (places, inks) = (new Vector2[rows * across], new uint[rows * across]);
        for (var i = 0; i < places.Length; i++)
        {
            (places[i], var color) = corner(i / across / (rows - 1f), i % across);
            inks[i] = Ink.Pack(color);
        }
        Strips.Add(new Strip(places, inks, across, Rect.Around(places)));
    }

    /// <summary>Adds an arc with soft edges and fading ends. Angles are in radians.</summary>
    public void Arc(Vector2 centre, float radius, float width, float from, float sweep, Color color) =>
        Add(4 + (int)(sweep * MathF.Sqrt(radius) * 3.5f), 3, (along, lane) => (
            centre + Way(from + sweep * along) * (radius + (lane - 1) * width),
            lane == 1 && along is > 0 and < 1 ? color : Color.Clear));

    /// <summary>Adds a disc that is opaque in the middle and fades out towards the rim.</summary>
    public void Spot(Vector2 centre, float radius, Color color) =>
        Add(15, 3, (along, lane) => (centre + Way(along * MathF.Tau) * radius * lane / 2, color.Fade(color.A * (1 - lane * lane / 4f))));

    internal static Vector2 Way(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));
}
