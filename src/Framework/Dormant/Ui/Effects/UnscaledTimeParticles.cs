namespace Spindrift.Dormant;

/// <summary>Lets a particle system, and those below it, play at real speed whatever the game's time does.</summary>
public sealed class UnscaledTimeParticles : Component
{
    /// <summary>The one on its own object unless it is set.</summary>
    public ParticleSystem? particles;

    protected override void Wake()
    {
        particles ??= Object.Get<ParticleSystem>();
        foreach (var system in particles?.Object.AllBelow<ParticleSystem>(inactive: true) ?? []) system.IsUnscaled = true;
    }
}
