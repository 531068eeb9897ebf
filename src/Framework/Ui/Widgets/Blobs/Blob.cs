namespace Spindrift.Framework;

/// <summary>Something that pops up once, and is destroyed when it has gone again.</summary>
public abstract class Blob<TSelf> : Component where TSelf : Blob<TSelf>
{
    /// <summary>Played forward to show it, backward to hide it.</summary>
    public Tweener? tweener;

    Action<TSelf>? _onHidden;
    bool _isHiding;

    /// <param name="onHidden">Called once, also when the blob is switched off or destroyed on its way out.</param>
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

public sealed class NewDayBlob : Blob<NewDayBlob>
{
    public void Show() => Appear();
}
