using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Checks in each frame whether work elsewhere is ready for its part on the main thread, and runs that.</summary>
public sealed partial class InGThreadReturner : Component
{
    /// <summary>Work with a part for the main thread.</summary>
    public interface ThreadJumper
    {
        /// <summary>Whether the part for the main thread can run now.</summary>
        bool isDone();

        /// <summary>Whether the work is finished. Called after its part on the main thread.</summary>
        bool canBeRemoved();

        void inGThread();

        /// <summary>Releases what the work has used. Called by its owner, who may still need the result.</summary>
        void onRemove();
    }

    sealed class State
    {
        public InGThreadReturner? Self;
    }

    readonly List<ThreadJumper> _jumpers = [];

    public Thread GThread { get; } = Thread.CurrentThread;

    public static InGThreadReturner getInstance() => Game.Shared<State>().Self ?? Game.Current.MainThread.Ask(Make);

    /// <summary>Adds work, which is checked from the next frame on, the newest first. Any thread may call this.</summary>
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
