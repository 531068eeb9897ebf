namespace Spindrift.Modes;

/// <summary>A picture of today's first rings turning, for the mode's screens. It fits its box and leaves the middle free.</summary>
public sealed class InfiniteRingsBackground : Component
{
    public int ringCount = 7;

    /// <summary>The mode whose rings are shown; by default Infinite.</summary>
    public IDailyRunMode? Mode;

    readonly RingsPicture _picture = new() { HasBall = false, Inner = 0.63f, LineWidth = 7, Speed = 0.35f };

    /// <summary>Radius of the innermost ring, as a share of the outermost one's.</summary>
    public float Inner { get => _picture.Inner; init => _picture.Inner = value; }

    protected override void Wake() => Object.Add(_picture.In(Box.Fill()));

    protected override void Enable() =>
        _picture.Show([.. (Mode ?? Resolver.Find<InfiniteManager>())?.PreviewRings().Take(ringCount) ?? []]);
}
