/*
 * Pairs a reader with a writer for each state that a tween can change, packed into a Vector4, so
 * that Tween blends them all with the same arithmetic. Tween calls Read when no start was given,
 * then Write with each blended vector and its own extra object. The delegates cast their target
 * unchecked, so TweenCalls must pair each property with an object of the fitting type.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Something that a tween can read and write, as up to four numbers.</summary>
sealed class Property
{
    /// <summary>
    /// Way, WorldWay and Number read as zero, so without a given start they run from 0: with a
    /// target of 1, a share of 0.5 is halfway along the path. Alpha re-reads the colour at each
    /// write, so a change of the other channels meanwhile survives.
    /// </summary>
    internal static readonly Property
        Nothing = new(static _ => default, static (_, _, _) => { }),
        Scale = new(static x => Of(((SceneObject)x).Scale), static (x, v, _) => ((SceneObject)x).Scale = v.AsVector3()),
        Position = new(static x => Of(((SceneObject)x).Position), static (x, v, _) => ((SceneObject)x).Position = v.AsVector3()),
        WorldPosition = new(static x => Of(((SceneObject)x).WorldPosition), static (x, v, _) => ((SceneObject)x).WorldPosition = v.AsVector3()),
        Angles = new(static x => Of(((SceneObject)x).Angles), static (x, v, _) => ((SceneObject)x).Angles = v.AsVector3()),
        Way = new(static _ => default, static (x, v, path) => ((SceneObject)x).Position = ((CurvedPath)path!).At(v.X)),
        WorldWay = new(static _ => default, static (x, v, path) => ((SceneObject)x).WorldPosition = ((CurvedPath)path!).At(v.X)),
        Place = new(static x => Of(((SceneObject)x).Box!.Place), static (x, v, _) => ((SceneObject)x).Box!.Place = v.AsVector2()),
        Size = new(static x => Of(((SceneObject)x).Box!.Size), static (x, v, _) => ((SceneObject)x).Box!.Size = v.AsVector2()),
        GroupAlpha = new(static x => new(((CanvasGroup)x).Alpha), static (x, v, _) => ((CanvasGroup)x).Alpha = v.X),
        Fill = new(static x => new(((Image)x).FillAmount), static (x, v, _) => ((Image)x).FillAmount = v.X),
        Colour = new(static x => Of(((IColored)x).Color), static (x, v, _) => ((IColored)x).Color = new Color(v.X, v.Y, v.Z, v.W)),
        Alpha = new(static x => new(((IColored)x).Color.A), static (x, v, _) => ((IColored)x).Color = ((IColored)x).Color with { A = v.X }),
        Number = new(static _ => default, static (_, v, tell) => Events.Tell((Action<float>?)tell, v.X));

    internal readonly Func<EngineObject, Vector4> Read;
    /// <summary>
    /// The third argument is the tween's path or callback, null for the others.
    /// </summary>
    internal readonly Action<EngineObject, Vector4, object?> Write;

    Property(Func<EngineObject, Vector4> read, Action<EngineObject, Vector4, object?> write) => (Read, Write) = (read, write);

    static Vector4 Of(Vector3 v) => new(v, 0);

    static Vector4 Of(Vector2 v) => new(v, 0, 0);

    static Vector4 Of(Color c) => new(c.R, c.G, c.B, c.A);
}
