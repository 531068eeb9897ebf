namespace Spindrift.Framework;

/// <summary>Something played by its short name: a clip, a group of sounds or an action.</summary>
public abstract class AbstractSound : Component
{
    public virtual string shortName { get; set; } = "";

    public abstract bool isLoaded { get; }

    /// <summary>Whether a load is in progress. Do not wait for a sound that is neither loaded nor loading.</summary>
    public virtual bool isLoading => false;

    public abstract bool isPlaying { get; }

    public abstract bool mute { get; set; }

    /// <summary>The original volume, which controllers scale.</summary>
    public virtual float defaultVolume { get; set; } = 1;

    /// <summary>The current volume, from 0 to 1.</summary>
    public abstract float volume { get; set; }

    /// <summary>Plays the sound. Does nothing while it is not loaded.</summary>
    public abstract void Play();

    public virtual void Pause() { }

    public virtual void Unpause() { }

    public virtual void Load() { }

    public virtual void Stop() { }

    public virtual void Unload() { }
}
