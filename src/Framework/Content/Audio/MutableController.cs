namespace Spindrift.Framework;

/// <summary>What is silent while the player has switched it off, and while anybody asks for silence.</summary>
public abstract class MutableController
{
    readonly HashSet<object> _muteSources = [];
    bool _mute;

    /// <summary>Also told when it stays as it was.</summary>
    public event Action? MuteChanged;

    /// <summary>Setting it is the player's switch: it stays true while a temporary source holds on.</summary>
    public bool mute
    {
        get => _mute || _muteSources.Count > 0;
        set
        {
            _mute = value;
            UpdateMute();
        }
    }

    /// <summary>A source holds on once, however often it asks.</summary>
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
