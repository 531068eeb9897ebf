/*
 * Blends a start and an end state of an object's position, scale or colour. The base Tweener
 * advances the factor and passes it through the curve to Show, which writes the blend. Begin calls
 * StartFromCurrent before playing, so a restart sets out from the state then present.
 */
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Moves its object, by its place on the canvas if it has a box.</summary>
public sealed class PositionTweener : Tweener
{
    public Vector3 From, To;

    Vector3 Value
    {
        // With a box, Z reads as 0 and is dropped on writing.
        get => Object.Box is { } box ? new Vector3(box.Place, 0) : Object.Position;
        set
        {
            if (Object.Box is { } box) box.Place = value.AsVector2();
            else Object.Position = value;
        }
    }

    public override void StartFromCurrent() => From = Value;

    public override void EndAtCurrent() => To = Value;

    protected override void Show(float factor, bool finished) => Value = From + (To - From) * factor;
}

public sealed class ScaleTweener : Tweener
{
    public Vector3 From = Vector3.One, To = Vector3.One;

    public override void StartFromCurrent() => From = Object.Scale;

    public override void EndAtCurrent() => To = Object.Scale;

    /// <summary>
    /// Factors beyond 1 overshoot: from 1 to 2, 1.1 gives 2.1.
    /// </summary>
    protected override void Show(float factor, bool finished) => Object.Scale = From + (To - From) * factor;
}

/// <summary>Colours the text or picture of its object.</summary>
public sealed class ColorTweener : Tweener
{
    public Color From = Color.White, To = Color.White;

    /// <summary>
    /// Without a coloured component, the earlier value stays.
    /// </summary>
    public override void StartFromCurrent() => From = Object.Get<IColored>()?.Color ?? From;

    public override void EndAtCurrent() => To = Object.Get<IColored>()?.Color ?? To;

    protected override void Show(float factor, bool finished)
    {
        if (Object.Get<IColored>() is { } colored) colored.Color = Color.Mix(From, To, factor);
    }
}
