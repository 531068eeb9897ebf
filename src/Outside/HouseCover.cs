using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>
/// Base of what a stand-in shows over the game, which is paused meanwhile. It receives the back key, and ends exactly once.
/// </summary>
public abstract class HouseCover : Component, IBackReceiver
{
    readonly CanvasGroup _group = new() { Alpha = 0 };

    protected bool IsOver { get; private set; }

    /// <summary>Ends it: the game continues at once, while the cover fades out.</summary>
    public void End()
    {
        if (IsOver) return;
        IsOver = true;
        Resolver.Find<ITimeScale>()?.Remove(this);
        if (Object.Active) _group.Fade(visible: false).Then(Object.Destroy);
        else Object.Destroy();
        _group.BlocksTouches = false;
        TellEnd();
    }

    bool IBackReceiver.Back()
    {
        if (!IsOver) Close();
        return true;
    }

    /// <summary>Called when the player wants to leave.</summary>
    protected abstract void Close();

    protected abstract void TellEnd();

    protected override void Wake() => Object.Add(_group);

    protected override void Enable()
    {
        BackKey.Add(this);
        Resolver.Find<ITimeScale>()?.Set(this, 0);
        _group.Fade(visible: true);
    }

    protected override void Destroyed() => BackKey.Remove(this);
}
