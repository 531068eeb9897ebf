using Spindrift.Engine;

namespace Spindrift.Dormant;

public sealed class OnButtonClickGameEventSender : AbstractGameEventSender
{
    public Button? button;

    /// <summary>Whether the button calls <see cref="PersistentClick"/> itself.</summary>
    public bool isPersistentCall;

    public void PersistentClick() => SendEvent();

    protected override void Wake()
    {
        if (isPersistentCall || button.Live() is not { } clicked) return;
        clicked.Clicked -= SendEvent;               // a copy of a button brings it along
        clicked.Clicked += SendEvent;
    }
}

public sealed class OnEnableGameEventSender : AbstractGameEventSender
{
    protected override void Enable() => SendEvent();
}

public sealed class OnStartGameEventSender : AbstractGameEventSender
{
    protected override void Start() => SendEvent();
}

public sealed class OnDestroyGameEventSender : AbstractGameEventSender
{
    protected override void Destroyed() => SendEvent();
}

/// <summary>Sends an event when a toggle is switched on, but not when it is switched off.</summary>
public sealed class OnToggleChangedGameEventSender : AbstractGameEventSender
{
    public Toggle? toggle;

    protected override void Wake()
    {
        if (toggle.Live() is not { } switched) return;
        switched.Changed -= Follow;                 // a copy of a toggle brings it along
        switched.Changed += Follow;
    }

    void Follow(bool isOn)
    {
        if (isOn) SendEvent();
    }
}
