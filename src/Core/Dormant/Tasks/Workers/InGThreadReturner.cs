using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Asks work that is under way elsewhere, once a frame, whether it is ready for the main thread, and then runs what it has to do there.
/// </summary>
public sealed partial class InGThreadReturner : Component
{
    /// <summary>Work with a part for the main thread.</summary>
    public interface ThreadJumper
    {
        /// <summary>Whether the main thread may do its part now.</summary>
        bool isDone();

        /// <summary>Asked after that: whether it was the last time.</summary>
        bool canBeRemoved();

        void inGThread();

        /// <summary>Forgets what the work has held. Called by its owner, who may still want the outcome.</summary>
        void onRemove();
    }

    sealed class State
    {
        public InGThreadReturner? Self;
    }

    readonly List<ThreadJumper> _jumpers = [];

    public Thread GThread { get; } = Thread.CurrentThread;

    public static InGThreadReturner getInstance() => Game.Shared<State>().Self ?? Game.Current.MainThread.Ask(Make);

    /// <summary>From any thread. Looked at from the next frame on, the latest first.</summary>
    public void addJumper(ThreadJumper? jumper)
    {
        if (jumper != null) Game.MainThread.Post(() => Take(jumper));
    }

    protected override void Update()
    {
        for (var i = _jumpers.Count - 1; i >= 0; i--)
            if (IsOver(_jumpers[i])) _jumpers.RemoveAt(i);
        Enabled = _jumpers.Count > 0;
    }

    void Take(ThreadJumper jumper)
    {
        if (!_jumpers.Contains(jumper)) _jumpers.Add(jumper);
        Enabled = true;
    }

    bool IsOver(ThreadJumper jumper)
    {
        try
        {
            if (!jumper.isDone()) return false;
            jumper.inGThread();
            return jumper.canBeRemoved();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            return true;
        }
    }

    static InGThreadReturner Make()
    {
        var state = Game.Shared<State>();
        if (state.Self != null) return state.Self;
        var returner = new InGThreadReturner();
        var home = new SceneObject("gThreadReturner") { returner };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
        return state.Self = returner;               // other threads may use it from here on
    }
}
