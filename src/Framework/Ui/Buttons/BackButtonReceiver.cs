namespace Spindrift.Framework;

/// <summary>Lets a screen answer the back key with a callback, or swallow it for a while.</summary>
public sealed class BackButtonReceiver : Component, IBackButtonReceiver
{
    /// <summary>While this holds, presses go on to the next receiver.</summary>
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

    /// <summary>It is the first to be asked again.</summary>
    internal void BringToFront()
    {
        if (!_isActive) return;
        BackKey.Remove(this);
        BackKey.Add(this);
    }

    protected override void Destroyed() => Unregister();
}
