namespace Spindrift.Engine;

/// <summary>A streak behind each particle. Systems may share it, so it cannot be changed: assign another one instead.</summary>
public sealed record ParticleTrails
{
    /// <summary>The length, as seconds of the particle's way.</summary>
    public float Lifetime { get; init; } = 0.2f;

    /// <summary>Whether the colours below are multiplied with the particle's own.</summary>
    public bool InheritsColor { get; init; } = true;

    /// <summary>Colour of the whole streak as its particle ages.</summary>
    public MinMaxGradient ColorOverLifetime { get; init; } = Color.White;

    /// <summary>Colour along the streak, from the particle to the end.</summary>
    public MinMaxGradient ColorOverTrail { get; init; } = new Gradient(Color.White, Color.White with { A = 0 });
}
