namespace Spindrift.Framework;

public interface ILobbyCycleController : ISceneComponent
{
    /// <summary>The lobby has just begun, a step of its queue has just ended, or a tutorial leads the player.</summary>
    bool IsSomethingHappening { get; }
}

/// <summary>Knows when the lobby is busy.</summary>
public sealed class LobbyCycleController : Component, ILobbyCycleController
{
    /// <summary>Enough for whatever a step has set going to show.</summary>
    const int BusyFrames = 3;

    int _busy = BusyFrames;

    public bool IsSomethingHappening => _busy > 0 || Resolver.Find<ILobbyTutorial>() is { IsActive: true };

    /// <summary>For the next few frames.</summary>
    public void KeepBusy() => _busy = BusyFrames;

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(ILobbyCycleController), this);

    protected override void LateUpdate()
    {
        if (_busy > 0) _busy--;
    }
}
