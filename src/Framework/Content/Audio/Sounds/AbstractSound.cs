namespace Spindrift.Framework;

/// <summary>Something that is played by its short name: a clip, other sounds, or an action.</summary>
public abstract class AbstractSound : Component
{
    public virtual string shortName { get; set; } = "";

    public abstract bool isLoaded { get; }

    /// <summary>A load is under way. A sound that is neither loaded nor loading is not worth waiting for.</summary>
    public virtual bool isLoading => false;

    public abstract bool isPlaying { get; }

    public abstract bool mute { get; set; }

    /// <summary>The volume that it was made with; controllers scale it.</summary>
    public virtual float defaultVolume { get; set; } = 1;

    /// <summary>How loud it is now, 0 to 1.</summary>
    public abstract float volume { get; set; }

    /// <summary>Nothing happens while it is not loaded.</summary>
    public abstract void Play();

    public virtual void Pause() { }

    public virtual void Unpause() { }

    public virtual void Load() { }

    public virtual void Stop() { }

    public virtual void Unload() { }
}
