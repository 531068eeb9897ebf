namespace Spindrift.Dormant;

/// <summary>Closes the popup on its object after a while, also while that is covered or the game stands still.</summary>
public sealed class PopupCloser : Component
{
    /// <summary>Real seconds.</summary>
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
