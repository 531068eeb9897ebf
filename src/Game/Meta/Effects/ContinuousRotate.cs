namespace Spindrift.Meta;

/// <summary>Rotates its object anticlockwise, also while the game is paused.</summary>
public sealed class ContinuousRotate : Component
{
    public float degreesPerSecond = 12;

    protected override void Update() => Object.Angle += degreesPerSecond * Time.UnscaledDelta;
}
