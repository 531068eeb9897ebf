namespace Spindrift.Framework;

/// <summary>Base of controllers that can be muted by the player's setting, and temporarily by any number of sources.</summary>
public abstract class MutableController
{
    readonly HashSet<object> _muteSources = [];
    bool _mute;

    /// <summary>Raised whenever muting is set, even if nothing changes.</summary>
    public event Action? MuteChanged;

    /// <summary>
    /// Whether sound is muted. Setting it changes the player's setting only, so it stays true while a temporary source mutes.
    /// </summary>
    public bool mute
    {
        get => _mute || _muteSources.Count > 0;
        set
        {
            _mute = value;
            UpdateMute();
        }
    }

    /// <summary>Mutes until the source releases it. Repeated calls with the same source count once.</summary>
    public void MuteTemporary(object source)
    {
        if (_muteSources.Add(source)) UpdateMute();
        else Log.Error("Trying to add mute source for second time");
    }

    public void UnmuteTemporary(object source)
    {
        _muteSources.Remove(source);
        UpdateMute();
    }

    public void UpdateMute()
    {
        ApplyMute();
        Events.Tell(MuteChanged);
    }

    protected abstract void ApplyMute();
}
