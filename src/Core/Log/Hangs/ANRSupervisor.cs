using System.Diagnostics;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Checks from a thread of its own whether the main thread still responds, as long as its object
/// exists. It records the first hang. Times are in milliseconds.
/// </summary>
public sealed class ANRSupervisor : Component
{
    const int ShortestPause = 10, LongestTest = 60_000;

    /// <summary>The time within which the main thread should respond.</summary>
    public volatile int CheckTimeout = 2000;

    /// <summary>Additional time before it counts as a hang, since the whole computer may have been busy.</summary>
    public volatile int FalsePositiveDelay = 1000;

    /// <summary>Time that a hanging game gets to recover and send its report before it is ended.</summary>
    public volatile int ReportSendDuration = 2000;

    /// <summary>Whether a game that does not recover is ended.</summary>
    public volatile bool QuitOnANR;

    /// <summary>Ends the process. Files are always complete, so it need not wait for anything.</summary>
    public Action End = static () => Process.GetCurrentProcess().Kill();

    readonly ManualResetEvent _over = new(false), _answered = new(false);
    readonly AutoResetEvent _changed = new(false);
    volatile int _checkInterval = 4000;
    volatile string _report = "";

    /// <summary>The time between two checks. After a change the next check comes at once.</summary>
    public int CheckInterval
    {
        get => _checkInterval;
        set
        {
            _checkInterval = value;
            _changed.Set();
        }
    }

    /// <summary>The recorded hang as a JSON document; empty when there was none.</summary>
    public string GetReport() => _report;

    public void ReportSent() => _report = "";

    /// <summary>Blocks the main thread until that is detected.</summary>
    public void GenerateANROnMainThreadTEST()
    {
        for (var begun = Environment.TickCount64; _report == "" && Environment.TickCount64 - begun < LongestTest;) Thread.Sleep(10);
    }

    protected override void Wake()
    {
        var game = Game;
        new Thread(() => Watch(game)) { IsBackground = true, Name = "Watch for hangs" }.Start();
    }

    protected override void Destroyed() => _over.Set();

    void Watch(Game game)
    {
        Action answer = () => _answered.Set();
        while (WaitHandle.WaitAny([_over, _changed], Pause(CheckInterval)) != 0)
        {
            if (game.IsPaused) continue;
            _answered.Reset();
            game.MainThread.Post(answer);
            if (Answers(CheckTimeout) || Answers(FalsePositiveDelay) || game.IsPaused) continue;
            _report = Describe(game);
            if (QuitOnANR && !Answers(ReportSendDuration)) End();
            while (!Answers(CheckInterval)) { }
        }
    }

    /// <summary>Whether the main thread responds in time. Also true once there is nothing left to check.</summary>
    bool Answers(int milliseconds) => WaitHandle.WaitAny([_answered, _over], Pause(milliseconds)) != WaitHandle.WaitTimeout;

    // The numbers may come from a server, so they get a lower limit.
    static int Pause(int milliseconds) => Math.Max(ShortestPause, milliseconds);

    string Describe(Game game) => new JSONClass
    {
        ["thread"] = "main",
        ["unansweredMilliseconds"] = new JSONData(CheckTimeout + FalsePositiveDelay),
        ["scene"] = game.Scenes.Active,
    }.ToString();
}
