using System.Numerics;

namespace Spindrift.Meta;

/// <summary>The dark layer of the tutorials, with a hole at the place to look at. It catches all touches.</summary>
public sealed class Spotlight : Component
{
    readonly DimFace _dark = new();

    public Spotlight(float radius = float.MaxValue) =>
        this.In(Box.Fill(), Shape).With(_dark).With(new Hole { Shape = Shape, Radius = radius });

    /// <summary>The object whose box is the hole. There is none while its size is 0.</summary>
    public SceneObject Shape { get; } = new("Hole", Box.Of(0, 0));

    public float Darkness
    {
        get => _dark.Color.A;
        set => _dark.Color = _dark.Color with { A = value };
    }

    /// <summary>Sets the hole, relative to the centre of the layer.</summary>
    public void Spare(Rect area) => (Shape.Box!.Place, Shape.Box.SizeDelta) = (area.Centre, Vector2.Max(area.Size, Vector2.Zero));
}
