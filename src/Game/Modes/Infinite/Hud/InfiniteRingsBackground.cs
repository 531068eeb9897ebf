namespace Spindrift.Modes;

/// <summary>Today's first rings, turning: a picture for the mode's screens. It fits its box, and leaves the middle free.</summary>
public sealed class InfiniteRingsBackground : Component
{
    public int ringCount = 7;

    /// <summary>Whose rings; those of the Infinite mode unless it is set.</summary>
    public IDailyRunMode? Mode;

    readonly RingsPicture _picture = new() { HasBall = false, Inner = 0.63f, LineWidth = 7, Speed = 0.35f };

    /// <summary>Of the innermost ring, as a share of the outermost one's radius.</summary>
    public float Inner { get => _picture.Inner; init => _picture.Inner = value; }

    protected override void Wake() => Object.Add(_picture.In(Box.Fill()));

    protected override void Enable() =>
        _picture.Show([.. (Mode ?? Resolver.Find<InfiniteManager>())?.PreviewRings().Take(ringCount) ?? []]);
}
