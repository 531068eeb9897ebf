namespace Spindrift.Dormant;

/// <summary>Deactivates its object while its popup is paused or closed, and restores it when the popup returns.</summary>
public sealed class TurnMeOffWhenPopupHiding : Component
{
    public Popup? popup;

    /// <summary>Whether to use the nearest popup above if none is set.</summary>
    public bool searchPopupOnStart;

    bool _myState;

    protected override void Wake() => _myState = Object.ActiveSelf;

    protected override void Start()
    {
        if (searchPopupOnStart) popup ??= Object.GetAbove<Popup>();
        popup?.resumePopupEventHandler += TurnOn;
        popup?.hidePopupEventHandler += TurnOff;
        popup?.pausePopupEventHandler += TurnOff;
    }

    protected override void Destroyed()
    {
        popup?.resumePopupEventHandler -= TurnOn;
        popup?.hidePopupEventHandler -= TurnOff;
        popup?.pausePopupEventHandler -= TurnOff;
    }

    void TurnOn(Popup shown) => Object.ActiveSelf = _myState;

    void TurnOff(Popup hidden) => (_myState, Object.ActiveSelf) = (Object.ActiveSelf, false);
}
