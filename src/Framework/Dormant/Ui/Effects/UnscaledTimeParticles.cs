namespace Spindrift.Dormant;

/// <summary>Plays a particle system and those below it in real time, regardless of the time scale.</summary>
public sealed class UnscaledTimeParticles : Component
{
    /// <summary>The particle system; if not set, the one on the component's object.</summary>
    public ParticleSystem? particles;

    protected override void Wake()
    {
        particles ??= Object.Get<ParticleSystem>();
        foreach (var system in particles?.Object.AllBelow<ParticleSystem>(inactive: true) ?? []) system.IsUnscaled = true;
    }
}
