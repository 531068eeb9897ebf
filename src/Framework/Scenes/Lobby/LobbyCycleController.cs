namespace Spindrift.Framework;

public interface ILobbyCycleController : ISceneComponent
{
    /// <summary>Whether the lobby has just opened, a step of its queue has just ended, or a tutorial is running.</summary>
    bool IsSomethingHappening { get; }
}

/// <summary>Knows when the lobby is busy.</summary>
public sealed class LobbyCycleController : Component, ILobbyCycleController
{
    /// <summary>Frames to wait after a step, enough for anything it has started to become visible.</summary>
    const int BusyFrames = 3;

    int _busy = BusyFrames;

    public bool IsSomethingHappening => _busy > 0 || Resolver.Find<ILobbyTutorial>() is { IsActive: true };

    /// <summary>Marks the lobby as busy for the next few frames.</summary>
    public void KeepBusy() => _busy = BusyFrames;

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(ILobbyCycleController), this);

    protected override void LateUpdate()
    {
        if (_busy > 0) _busy--;
    }
}
