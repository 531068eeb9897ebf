using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// A log of an endless run for balancing, with one JSON object per line. The game itself never opens it, and a closed log costs nothing:
/// <c>InfinitePlaytestLog.Event("revive")?.Add("score", score).Write()</c>.
/// </summary>
public static partial class InfinitePlaytestLog
{
    /// <summary>The folder for these logs.</summary>
    public const string FolderName = "playtest";

    sealed class Shared
    {
        public TextWriter? Writer;
        public double StartTime, StartRealtime;
        public float LastPassTime, ActiveStart;
        public int LastPassHits, LastPassScore;
    }

    public static bool IsRecording => Now.Writer != null;

    static Shared Now => Game.Shared<Shared>();

    /// <summary>Starts recording. The writer is closed when the next run ends.</summary>
    public static void Open(TextWriter writer)
    {
        EndRun("stopped");
        (Now.Writer, Now.StartTime, Now.StartRealtime) = (writer, Time.Now, Time.UnscaledNow);
    }

    /// <summary>Sets the start from which times, hits and rings of the following lines are counted.</summary>
    public static void BeginRun(float activeTime, int hits) =>
        (Now.ActiveStart, Now.LastPassTime, Now.LastPassHits, Now.LastPassScore) = (activeTime, activeTime, hits, 0);

    public static void EndRun(string reason)
    {
        Event("log_closed")?.Add("reason", reason).Write();
        Now.Writer?.Dispose();
        Now.Writer = null;
    }

    /// <summary>Starts a line; null while no log is open.</summary>
    public static Entry? Event(string type) => IsRecording
        ? new Entry().Add("e", type).Add("t", Time.Now - Now.StartTime).Add("rt", Time.UnscaledNow - Now.StartRealtime)
        : null;

    public static float ActiveSince(float activeTime) => activeTime - Now.ActiveStart;

    public static void RingPassed(Ring? ring, int score, bool escaped, bool stagnated, float activeTime, int hits)
    {
        if (Event("ring") is not { } line) return;
        var log = Now;
        line.Add("score", score).Add("rings_in_step", score - log.LastPassScore).Add("how", escaped ? "escape" : "kill")
            .Add("active_t", ActiveSince(activeTime)).Add("dt", activeTime - log.LastPassTime).Add("hits", hits - log.LastPassHits)
            .Add("stagnated", stagnated).AddRing(ring).AddPlayerState().Write();
        (log.LastPassTime, log.LastPassHits, log.LastPassScore) = (activeTime, hits, score);
    }
}
