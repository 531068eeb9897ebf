using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Runs routines and delayed calls for code that is no scene object.</summary>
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

    /// <summary>What runs here ends with the scene. Null once the game ends.</summary>
    public static CoroutineRunner? Instance => Get(ref Game.Shared<Runners>().OfScene, outlivesScenes: false);

    /// <summary>What runs here goes on in the next scene. Null once the game ends.</summary>
    public static CoroutineRunner? ImmortalInstance => Get(ref Game.Shared<Runners>().Lasting, outlivesScenes: true);

    /// <summary>The runner of the scene, if there is one yet.</summary>
    public Component? Sceneborne => Game.Shared<Runners>().OfScene.Live();

    public Routine RunCoroutine(IEnumerator routine) => Run(routine);

    /// <summary>At once when there are no frames to wait for.</summary>
    public void WaitFewFramesAndDo(Action action, int frameCount) => Run(CallAfter(Frames(frameCount), action));

    public void WaitForEndOfFrameAndDo(Action action) => Run(CallAfter(Wait.FrameEnd, action));

    /// <summary>After so many seconds of game time, or of real time when the time scale does not matter.</summary>
    public void DelayedCall(Action? action, float delay, bool ignoreTimeScale) =>
        Delay(action, ignoreTimeScale ? Wait.RealSeconds(delay) : Wait.Seconds(delay));

    /// <summary>After so many frames; at once when there are none.</summary>
    public void DelayedCall(Action? action, int framesDelay) => Delay(action, Frames(framesDelay));

    /// <summary>Every delayed call of that action; one made anew from the same object and method counts as the same.</summary>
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
