/*
 * Registers the listed sounds with the sound controller on start, loading them too if `autoLoad`
 * is set, and unregisters the list on destruction.
 */
namespace Spindrift.Dormant;

/// <summary>Registers the sounds of a scene, including those in groups, for as long as it exists.</summary>
public class SceneSoundsContainer : Component
{
    public bool autoLoad = true;

    public List<AbstractSound> soundsList = [];

    AudioManager? _audioManager;

    public bool registered { get; private set; }

    public virtual void RegisterSounds()
    {
        _audioManager = AudioManager.Instance;
        foreach (var sound in soundsList) Register(sound);
        registered = true;
    }

    public virtual void UnregisterSounds()
    {
        // The manager may be gone before this component, hence the check that it is still alive.
        foreach (var sound in soundsList) _audioManager.Live()?.SoundController.UnregisterSound(sound);
        registered = false;
    }

    protected override void Start() => RegisterSounds();

    protected override void Destroyed() => UnregisterSounds();

    void Register(AbstractSound sound)
    {
        _audioManager?.SoundController.RegisterSound(sound);
        // A group is not loaded itself; its inner sounds come back through this method.
        if (sound is SoundGroup group) group.ForAllInnerSounds(Register);
        else if (autoLoad) sound.Live()?.Load();
    }
}
