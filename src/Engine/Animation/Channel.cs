using System.Numerics;

namespace Spindrift.Engine;

/// <summary>A number of an object that clips can move. A relative channel adds to the value from before any clip touched it.</summary>
public sealed record Channel(Func<SceneObject, float> Read, Action<SceneObject, float> Write, bool IsRelative = false)
{
    public static readonly Channel
        X = new(static o => PlaceOf(o).X, static (o, x) => Put(o, PlaceOf(o) with { X = x }), IsRelative: true),
        Y = new(static o => PlaceOf(o).Y, static (o, y) => Put(o, PlaceOf(o) with { Y = y }), IsRelative: true),
        Angle = new(static o => o.Angle, static (o, degrees) => o.Angle = degrees, IsRelative: true),
        Scale = new(static o => o.Scale.X, static (o, scale) => o.Scale = new Vector3(scale));

    /// <summary>Alpha of the object's canvas group, or else of its picture or text.</summary>
    public static readonly Channel Alpha = new(static o => o.Group?.Alpha ?? o.Get<IColored>()?.Color.A ?? 1, static (o, alpha) =>
    {
        if (o.Group is { } group) group.Alpha = alpha;
        else if (o.Get<IColored>() is { } colored) colored.Color = colored.Color with { A = alpha };
    });

    /// <summary>Whether the object is active: on from 0.5 upwards.</summary>
    public static readonly Channel Active = new(static o => o.ActiveSelf ? 1 : 0, static (o, on) => o.ActiveSelf = on >= 0.5f);

    // A box is moved from its anchors, so that it rests in the right place in a window of any size.
    static Vector2 PlaceOf(SceneObject o) => o.Box?.Place ?? o.Position.AsVector2();

    static void Put(SceneObject o, Vector2 place)
    {
        if (o.Box is { } box) box.Place = place;
        else o.Position = new Vector3(place, o.Position.Z);
    }
}
