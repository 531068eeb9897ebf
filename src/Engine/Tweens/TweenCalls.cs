using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// Starts tweens. One of no duration sets its end at once. Tweens of the same property do not
/// replace each other: cancel the old ones first.
/// </summary>
public static class TweenCalls
{
    public static Tween ScaleTo(this SceneObject o, float scale, float seconds) => o.ScaleTo(new Vector3(scale), seconds);

    public static Tween ScaleTo(this SceneObject o, Vector3 scale, float seconds) => Start(o, Property.Scale, new(scale, 0), seconds);

    /// <summary>Moves to a position relative to the parent, or in the world.</summary>
    public static Tween MoveTo(this SceneObject o, Vector3 position, float seconds, bool inWorld = false) =>
        Start(o, inWorld ? Property.WorldPosition : Property.Position, new(position, 0), seconds);

    public static Tween MoveAlong(this SceneObject o, CurvedPath path, float seconds, bool inWorld = false) =>
        new(o, o, inWorld ? Property.WorldWay : Property.Way, Vector4.One, seconds, path);

    /// <summary>Turns about the viewing axis, in degrees, the short way round unless a start is given.</summary>
    public static Tween TurnTo(this SceneObject o, float angle, float seconds) => o.TurnTo(new Vector3(0, 0, angle), seconds);

    public static Tween TurnTo(this SceneObject o, Vector3 angles, float seconds) => Start(o, Property.Angles, new(angles, 0), seconds);

    /// <summary>Moves a box's <see cref="Box.Place"/>.</summary>
    public static Tween SlideTo(this Box? box, Vector2 place, float seconds) => Start(OwnerOf(box), Property.Place, new(place, 0, 0), seconds);

    public static Tween ResizeTo(this Box? box, Vector2 size, float seconds) => Start(OwnerOf(box), Property.Size, new(size, 0, 0), seconds);

    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        new(group, group.Object, Property.GroupAlpha, new(alpha), seconds);

    public static Tween FadeTo<T>(this T thing, float alpha, float seconds) where T : Component, IColored =>
        new(thing, thing.Object, Property.Alpha, new(alpha), seconds);

    public static Tween ColorTo<T>(this T thing, Color color, float seconds) where T : Component, IColored =>
        new(thing, thing.Object, Property.Colour, new(color.R, color.G, color.B, color.A), seconds);

    public static Tween FillTo(this Image image, float amount, float seconds) => new(image, image.Object, Property.Fill, new(amount), seconds);

    /// <summary>Calls a function with the current number in each frame.</summary>
    public static Tween Count(this SceneObject o, float from, float to, float seconds, Action<float> show)
    {
        var tween = new Tween(o, o, Property.Number, new(to), seconds, show);
        return seconds > 0 ? tween.From(from) : tween;
    }

    /// <summary>Does something later, unless the object is destroyed or its tweens are cancelled before.</summary>
    public static Tween Later(this SceneObject o, float seconds, Action action) =>
        new Tween(o, o, Property.Nothing, default, 0).After(seconds).Then(action);

    /// <summary>
    /// Stops all tweens of this object and its components. With <paramref name="tell"/>, their <see cref="Tween.Done"/> is called.
    /// </summary>
    public static void CancelTweens(this SceneObject o, bool tell = false) => Tween.CancelAll(o, tell);

    static Tween Start(SceneObject o, Property property, Vector4 to, float seconds) => new(o, o, property, to, seconds);

    static SceneObject OwnerOf(Box? box) => box?.Owner ?? throw new InvalidOperationException("The object has no box to move");
}
