namespace Spindrift.Engine;

/// <summary>A streak behind each particle. Systems may share it, so it never changes: give a system another one.</summary>
public sealed record ParticleTrails
{
    /// <summary>Length as seconds of the particle's way.</summary>
    public float Lifetime { get; init; } = 0.2f;

    /// <summary>Takes the particle's own colour times the colours below.</summary>
    public bool InheritsColor { get; init; } = true;

    /// <summary>The whole streak's colour as its particle grows older.</summary>
    public MinMaxGradient ColorOverLifetime { get; init; } = Color.White;

    /// <summary>From the particle to the end of its streak.</summary>
    public MinMaxGradient ColorOverTrail { get; init; } = new Gradient(Color.White, Color.White with { A = 0 });
}
