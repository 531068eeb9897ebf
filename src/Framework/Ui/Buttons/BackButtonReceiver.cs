namespace Spindrift.Framework;

/// <summary>Lets a screen handle the back key with a callback, or ignore it for a while.</summary>
public sealed class BackButtonReceiver : Component, IBackButtonReceiver
{
    /// <summary>While this returns true, the next receiver handles the key.</summary>
    public Func<bool>? PassesOn;

    Action? _callback;
    bool _isActive, _blocks;

    public void Setup(Action? backButtonReceive)
    {
        Register();
        _callback = backButtonReceive;
    }

    public void Register()
    {
        BackKey.Add(this);
        _isActive = true;
    }

    public void Unregister()
    {
        BackKey.Remove(this);
        _isActive = _blocks = false;
    }

    public void SetBlockBackButtonStatus(bool isActive) => _blocks = isActive;

    public bool BackButtonReceive()
    {
        if (!_isActive || PassesOn?.Invoke() == true) return false;
        if (!_blocks) Events.Tell(_callback);
        return true;
    }

    /// <summary>Makes this receiver the first to be asked.</summary>
    internal void BringToFront()
    {
        if (!_isActive) return;
        BackKey.Remove(this);
        BackKey.Add(this);
    }

    protected override void Destroyed() => Unregister();
}
