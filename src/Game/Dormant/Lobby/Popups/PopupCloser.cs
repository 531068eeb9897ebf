namespace Spindrift.Dormant;

/// <summary>Closes the popup on its object after a delay, even while it is covered or the game is paused.</summary>
public sealed class PopupCloser : Component
{
    /// <summary>Delay in real seconds.</summary>
    public float _closDelay = 2;

    public void ClosePopup()
    {
        if (!IsDestroyed && Object.Get<Popup>() is { } popup) Resolver.Need<IPopupManager>().ClosePopup(popup);
    }

    protected override void Start()
    {
        if (_closDelay > 0) CoroutineRunner.ImmortalInstance?.DelayedCall(ClosePopup, _closDelay, ignoreTimeScale: true);
        else ClosePopup();
    }
}
