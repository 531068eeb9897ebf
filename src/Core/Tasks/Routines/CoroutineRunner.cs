using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Runs routines and delayed calls for code outside of scene objects.</summary>
public sealed class CoroutineRunner : Component, ILocalCoroutineRunner
{
    sealed class Runners
    {
        public CoroutineRunner? OfScene, Lasting;
    }

    sealed class DelayedCallInfo(Action? action)
    {
        public readonly Action? Action = action;
        public Routine? Routine;
    }

    readonly List<DelayedCallInfo> _delayedCalls = [];

    /// <summary>A runner whose routines end with the scene. Null once the game ends.</summary>
    public static CoroutineRunner? Instance => Get(ref Game.Shared<Runners>().OfScene, outlivesScenes: false);

    /// <summary>A runner whose routines go on in the next scene. Null once the game ends.</summary>
    public static CoroutineRunner? ImmortalInstance => Get(ref Game.Shared<Runners>().Lasting, outlivesScenes: true);

    /// <summary>The runner of the scene, or null when it has not been needed yet.</summary>
    public Component? Sceneborne => Game.Shared<Runners>().OfScene.Live();

    public Routine RunCoroutine(IEnumerator routine) => Run(routine);

    /// <summary>Calls an action after this many frames; at once for 0.</summary>
    public void WaitFewFramesAndDo(Action action, int frameCount) => Run(CallAfter(Frames(frameCount), action));

    public void WaitForEndOfFrameAndDo(Action action) => Run(CallAfter(Wait.FrameEnd, action));

    /// <summary>Calls an action after this many seconds of game time, or of real time to ignore the time scale.</summary>
    public void DelayedCall(Action? action, float delay, bool ignoreTimeScale) =>
        Delay(action, ignoreTimeScale ? Wait.RealSeconds(delay) : Wait.Seconds(delay));

    /// <summary>Calls an action after this many frames; at once for 0.</summary>
    public void DelayedCall(Action? action, int framesDelay) => Delay(action, Frames(framesDelay));

    /// <summary>Cancels every delayed call of an action. Delegates for the same object and method count as the same action.</summary>
    public void CancelDelayedCall(Action action)
    {
        for (var i = _delayedCalls.Count - 1; i >= 0; i--)
        {
            if (_delayedCalls[i].Action != action) continue;
            _delayedCalls[i].Routine?.Stop();
            _delayedCalls.RemoveAt(i);
        }
    }

    void Delay(Action? action, object wait)
    {
        var call = new DelayedCallInfo(action);
        _delayedCalls.Add(call);
        call.Routine = Run(CallAfter(wait, () =>
        {
            _delayedCalls.Remove(call);
            call.Action?.Invoke();
        }));
    }

    static IEnumerator CallAfter(object wait, Action action)
    {
        yield return wait;
        action();
    }

    static IEnumerator Frames(int count)
    {
        for (; count > 0; count--) yield return null;
    }

    static CoroutineRunner? Get(ref CoroutineRunner? runner, bool outlivesScenes)
    {
        if (Game.Current.IsQuitting) return null;
        if (Life.Alive(runner)) return runner;
        var home = new SceneObject("CoroutineRunner") { (runner = new CoroutineRunner()) };
        home.OutlivesScenes = outlivesScenes;
        Game.Current.Root.Add(home);
        return runner;
    }
}
