using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Cuts the shape of another object out of what is drawn on its own: a spotlight in a dark overlay.</summary>
public sealed class Hole : MeshEffect, ITouchFilter
{
    /// <summary>
    /// The object whose box is the hole, including its position and scale; in the world, a square
    /// of one unit around it. Both objects must be on canvases, or both in the world at one depth.
    /// </summary>
    public SceneObject? Shape;

    /// <summary>Radius of the corners in the shape's units. By default they are as round as possible.</summary>
    public float Radius = float.MaxValue;

    /// <summary>On a canvas: whether touches inside the hole reach what lies behind.</summary>
    public bool LetsTouchesThrough;

    readonly Scissors _scissors = new(keepsInside: false);

    public override void Prepare(Painter painter)
    {
        if (Shape.Live() is { Active: true } shape && Matrix3x2.Invert(View.Flat(Object.World), out var fromWorld))
            _scissors.Follow(shape.Box?.Rect ?? new Rect(-0.5f, -0.5f, 1, 1), Radius, View.Flat(shape.World) * fromWorld * painter.Place);
        else
            _scissors.Follow(default, 0, Matrix3x2.Identity);
    }

    public override void Rewrite(Painter painter, in Vertex a, in Vertex b, in Vertex c) => _scissors.Rewrite(painter, a, b, c);

    bool ITouchFilter.Takes(Vector2 pixel) =>
        !LetsTouchesThrough || Shape.Live() is not { Active: true, Box: { } box } || box.FromScreen(pixel) is not { } point
        || !Scissors.Holds(box.Rect, Radius, point);
}
