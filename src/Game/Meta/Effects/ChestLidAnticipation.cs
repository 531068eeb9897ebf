using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Tilts and lifts its object repeatedly, as if something wanted to get out. Disabling it ends this at once.</summary>
public sealed class ChestLidAnticipation : Component
{
    /// <summary>The angle in degrees, the height in canvas units, and the seconds of each half of the movement.</summary>
    public float angle = 6, lift = 6, duration = 0.6f;

    Vector2 _rest;

    protected override void Enable()
    {
        _rest = Object.Box!.Place;
        Rest();
        Object.TurnTo(angle, duration).Ease(Ease.SineInOut).PingPong().Unscaled();
        Object.Box.SlideTo(_rest + new Vector2(0, lift), duration).Ease(Ease.SineInOut).PingPong().Unscaled();
    }

    protected override void Disable() => Rest();

    void Rest()
    {
        Object.CancelTweens();
        (Object.Angle, Object.Box!.Place) = (0, _rest);
    }
}
