using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Plays sounds by short name. One that nobody has registered, or that has not loaded yet, is silence and no error.</summary>
public sealed class SoundController : MutableController
{
    readonly Dictionary<string, AbstractSound> _sounds = [];

    public IReadOnlyDictionary<string, AbstractSound> GetShortNameToSound => _sounds;

    /// <param name="position">Where in the world the sound's object goes.</param>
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

    /// <summary>True when it can be played. One that has not loaded is handed out all the same.</summary>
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

    /// <summary>It takes the place of any sound of the same name.</summary>
    public void RegisterSound(AbstractSound? sound)
    {
        if (!Life.Alive(sound)) return;
        _sounds[sound.shortName] = sound;
        sound.mute = mute;
    }

    /// <summary>Frees its name, whichever sound has it by now.</summary>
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
