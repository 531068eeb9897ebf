namespace Spindrift.Framework;

/// <summary>An element that appears once, and is destroyed after it has disappeared.</summary>
public abstract class Blob<TSelf> : Component where TSelf : Blob<TSelf>
{
    /// <summary>Played forwards to show the element, backwards to hide it.</summary>
    public Tweener? tweener;

    Action<TSelf>? _onHidden;
    bool _isHiding;

    /// <param name="onHidden">Called once, even if the element is deactivated or destroyed while it disappears.</param>
    public void Hide(Action<TSelf>? onHidden = null)
    {
        _onHidden += onHidden;
        _isHiding = true;
        if (IsOn && tweener != null) tweener.PlayBackward();
        else End();
    }

    protected void Appear()
    {
        Object.ActiveSelf = true;
        if (!_isHiding) tweener?.PlayForward();
    }

    protected override void Wake() => tweener?.Finished += End;

    protected override void Disable() => End();

    void End()
    {
        if (!_isHiding) return;
        (var onHidden, _onHidden) = (_onHidden, null);
        Events.Tell(onHidden, (TSelf)this);
        Object.Destroy();
    }
}
