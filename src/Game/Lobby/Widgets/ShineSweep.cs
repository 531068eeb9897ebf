namespace Spindrift.Lobby;

/// <summary>Moves a band of light across its object from time to time.</summary>
public sealed class ShineSweep : Component
{
    const float Beyond = 10;

    public SceneObject? shine;

    /// <summary>Seconds between two sweeps, seconds of one sweep, and seconds before the first one.</summary>
    public float interval = 60, duration = 1.3f, firstDelay = 1.5f;

    /// <summary>Seconds since the sweep began; negative while waiting for the next one.</summary>
    float _time;

    /// <summary>Builds a slanted band of light, clipped to the rounded box: <c>ShineSweep.Over(Box.Fill(), 56, every: 6)</c>.</summary>
    public static SceneObject Over(Box box, float radius, float every)
    {
        var band = new Image { Color = Color.White.Fade(0.3f), TakesTouches = false }.In(Box.Of(70, 420));
        band.Angle = -24;
        return new ShineSweep { shine = band, interval = every, duration = 0.9f }.In(box, band).With(new RoundMask { Radius = radius });
    }

    public void Configure(SceneObject band, float every, float time, float delay)
    {
        (shine, interval, duration, firstDelay) = (band, every, time, delay);
        Enable();
    }

    protected override void Enable()
    {
        _time = -firstDelay;
        shine?.ActiveSelf = false;
    }

    protected override void Update()
    {
        if (shine is null || (_time += Time.UnscaledDelta) < 0) return;
        var (width, band) = (Object.Box!.Size.X, shine.Box!);
        shine.ActiveSelf = _time < duration && width > 1;
        if (!shine.ActiveSelf)
        {
            _time = -interval;
            return;
        }
        var edge = (width + band.Size.X + MathF.Abs(MathF.Sin(float.DegreesToRadians(shine.Angle))) * band.Size.Y) / 2 + Beyond;
        var t = _time / duration;
        band.Place = band.Place with { X = edge * (2 * t * t * (3 - 2 * t) - 1) };
    }

    protected override void Disable() => shine?.ActiveSelf = false;
}
