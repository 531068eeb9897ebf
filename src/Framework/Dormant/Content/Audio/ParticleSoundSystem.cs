namespace Spindrift.Dormant;

/// <summary>Plays a sound when particles appear, and another when they disappear.</summary>
public sealed class ParticleSoundSystem : Component
{
    public ParticleSystem? particleSystem;

    public AssetBundleSound? BirthSound, DeathSound;

    /// <summary>Whether a sound that has been triggered repeats with every cycle of the particles.</summary>
    public bool loopSound;

    readonly List<AssetBundleSound> _looping = [];
    int _currentNumberOfParticles;

    protected override void Update()
    {
        if (!Life.Alive(particleSystem)) return;
        var change = particleSystem.ParticleCount - _currentNumberOfParticles;
        _currentNumberOfParticles += change;
        if (change == 0 || (change > 0 ? BirthSound : DeathSound).Live() is not { } sound) return;
        if (!loopSound) sound.Play();
        else if (!_looping.Contains(sound)) Run(Loop(sound, particleSystem));
    }

    protected override void Disable()
    {
        StopRoutines();
        _looping.Clear();
    }

    IEnumerator Loop(AssetBundleSound sound, ParticleSystem particles)
    {
        _looping.Add(sound);
        while (Life.Alive(sound) && Life.Alive(particles))
        {
            sound.Play();
            yield return Wait.RealSeconds(particles.Duration + particles.Elapsed);
        }
    }
}
