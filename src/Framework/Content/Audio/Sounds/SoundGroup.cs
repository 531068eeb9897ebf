/*
 * Lets callers treat a list of sounds as one: playing picks a single member by dice, while muting,
 * volume, pausing, stopping and loading are passed on to the whole list.
 */
namespace Spindrift.Framework;

public enum GroupPlayMode
{
    random = 0,
}

/// <summary>Several sounds under one name. Playing it chooses one; everything else applies to all.</summary>
public sealed class SoundGroup : AbstractSound
{
    public GroupPlayMode playMode;

    public List<AbstractSound> innerSounds = [];

    /// <summary>
    /// One unloaded member makes the group count as not loaded, and SoundController then refuses to
    /// play it. An empty group counts as loaded.
    /// </summary>
    public override bool isLoaded => innerSounds.TrueForAll(static sound => sound.isLoaded);

    public override bool isLoading => innerSounds.Exists(static sound => sound.isLoading);

    public override bool isPlaying => innerSounds.Exists(static sound => sound.isPlaying);

    public override bool mute
    {
        get;
        set
        {
            field = value;
            foreach (var sound in innerSounds) sound.mute = value;
        }
    }

    /// <summary>
    /// The initial 1 goes straight to the backing field without running the setter, so members keep
    /// their own volumes until this is first set.
    /// </summary>
    public override float volume
    {
        get;
        set
        {
            field = value;
            foreach (var sound in innerSounds) sound.volume = value;
        }
    } = 1;

    public void AddSound(AbstractSound sound)
    {
        if (innerSounds.Contains(sound)) Log.Error($"Sound :: {sound.shortName} :: already added to :: {Object?.Name} :: soundGroup ");
        else innerSounds.Add(sound);
    }

    public void ForAllInnerSounds(Action<AbstractSound>? action)
    {
        // The action must not add or remove members, because List.ForEach throws when the list
        // changes during the loop.
        if (action != null) innerSounds.ForEach(action);
    }

    public override void Play()
    {
        // The count is checked first, so an empty group stays silent and is never indexed.
        if (playMode == GroupPlayMode.random && innerSounds.Count > 0) innerSounds[IdleDice.Below(innerSounds.Count)].Play();
    }

    public override void Pause() => ForAllInnerSounds(static sound => sound.Pause());

    public override void Unpause() => ForAllInnerSounds(static sound => sound.Unpause());

    public override void Load() => ForAllInnerSounds(static sound => sound.Load());

    public override void Stop() => ForAllInnerSounds(static sound => sound.Stop());

    public override void Unload() => ForAllInnerSounds(static sound => sound.Unload());
}
