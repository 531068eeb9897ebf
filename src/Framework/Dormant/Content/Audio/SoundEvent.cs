namespace Spindrift.Dormant;

public interface ISoundEvent
{
    string SoundEventName { get; }

    void Play(string? name = null);
}

/// <summary>A sound's name on an object, for whoever wants it heard, or for the object's start.</summary>
public sealed class SoundEvent : Component, ISoundEvent
{
    public bool fireOnStart;

    public string soundEvent = "";

    public string SoundEventName => soundEvent;

    /// <param name="name">Empty for its own.</param>
    public void Play(string? name = null) => AudioManager.Instance?.SoundController.Play(string.IsNullOrEmpty(name) ? soundEvent : name);

    /// <summary>Sounds of events ring out by themselves.</summary>
    public void StopSound(string? group) { }

    protected override void Start()
    {
        if (fireOnStart) Play();
    }
}
