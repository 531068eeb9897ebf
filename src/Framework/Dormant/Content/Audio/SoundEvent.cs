namespace Spindrift.Dormant;

public interface ISoundEvent
{
    string SoundEventName { get; }

    void Play(string? name = null);
}

/// <summary>Stores a sound's name, to play on request or when the object starts.</summary>
public sealed class SoundEvent : Component, ISoundEvent
{
    public bool fireOnStart;

    public string soundEvent = "";

    public string SoundEventName => soundEvent;

    /// <param name="name">The sound to play; if empty, the stored one.</param>
    public void Play(string? name = null) => AudioManager.Instance?.SoundController.Play(string.IsNullOrEmpty(name) ? soundEvent : name);

    /// <summary>Does nothing: these sounds always play to the end.</summary>
    public void StopSound(string? group) { }

    protected override void Start()
    {
        if (fireOnStart) Play();
    }
}
