namespace Spindrift.Meta;

/// <summary>Turns its object anticlockwise, also while the game stands still.</summary>
public sealed class ContinuousRotate : Component
{
    public float degreesPerSecond = 12;

    protected override void Update() => Object.Angle += degreesPerSecond * Time.UnscaledDelta;
}
