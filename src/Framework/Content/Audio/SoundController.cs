using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Plays sounds by short name. A sound that is unknown or has not loaded yet is silent, which is not an error.</summary>
public sealed class SoundController : MutableController
{
    readonly Dictionary<string, AbstractSound> _sounds = [];

    public IReadOnlyDictionary<string, AbstractSound> GetShortNameToSound => _sounds;

    /// <param name="position">The place in the world to which the sound's object is moved.</param>
    public bool Play(string? shortName, Vector3? position = null)
    {
        if (!TryGetSound(shortName, out var sound)) return false;
        sound.Play();
        if (position is { } place) sound.Object.WorldPosition = place;
        return true;
    }

    public IEnumerator PlaySoundAndWaitUntilFinished(string name)
    {
        if (!TryGetSound(name, out var sound)) yield break;
        sound.Play();
        while (Life.Alive(sound) && sound.isPlaying) yield return null;
    }

    /// <summary>Finds a sound. Returns false if it has not loaded, but still hands it out.</summary>
    public bool TryGetSound(string? shortName, [NotNullWhen(true)] out AbstractSound? sound) =>
        (sound = Registered(shortName)) is { isLoaded: true };

    public bool Stop(string? shortName)
    {
        var sound = Registered(shortName);
        sound?.Stop();
        return sound != null;
    }

    public void Pause(string? shortName)
    {
        if (TryGetSound(shortName, out var sound)) sound.Pause();
    }

    public void Unpause(string? shortName)
    {
        if (TryGetSound(shortName, out var sound)) sound.Unpause();
    }

    /// <summary>Adds a sound, replacing any of the same name.</summary>
    public void RegisterSound(AbstractSound? sound)
    {
        if (!Life.Alive(sound)) return;
        _sounds[sound.shortName] = sound;
        sound.mute = mute;
    }

    /// <summary>Removes the sound registered under this sound's name, even if that is another one by now.</summary>
    public void UnregisterSound(AbstractSound sound) => _sounds.Remove(sound.shortName);

    public void RemoveDestroyedSounds()
    {
        foreach (var (name, sound) in _sounds)
            if (sound.IsDestroyed) _sounds.Remove(name);
    }

    protected override void ApplyMute()
    {
        foreach (var sound in _sounds.Values) sound.mute = mute;
    }

    AbstractSound? Registered(string? shortName) => string.IsNullOrEmpty(shortName) ? null : _sounds.GetValueOrDefault(shortName).Live();
}
