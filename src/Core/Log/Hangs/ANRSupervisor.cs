using System.Diagnostics;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Watches from a thread of its own whether the main thread still answers, as long as its object lives. It notes the first time when
/// that took too long. Times are in milliseconds.
/// </summary>
public sealed class ANRSupervisor : Component
{
    const int ShortestPause = 10, LongestTest = 60_000;

    /// <summary>How long an answer may take.</summary>
    public volatile int CheckTimeout = 2000;

    /// <summary>How much longer it may take before that counts, since the whole computer may have been busy.</summary>
    public volatile int FalsePositiveDelay = 1000;

    /// <summary>How long a game that has to end because of it may still take to come back and report.</summary>
    public volatile int ReportSendDuration = 2000;

    /// <summary>Whether a game that does not come back is ended.</summary>
    public volatile bool QuitOnANR;

    /// <summary>Ends the process. Files are always whole, so nothing waits for what hangs.</summary>
    public Action End = static () => Process.GetCurrentProcess().Kill();

    readonly ManualResetEvent _over = new(false), _answered = new(false);
    readonly AutoResetEvent _changed = new(false);
    volatile int _checkInterval = 4000;
    volatile string _report = "";

    /// <summary>Between two questions. After a change the next one comes at once.</summary>
    public int CheckInterval
    {
        get => _checkInterval;
        set
        {
            _checkInterval = value;
            _changed.Set();
        }
    }

    /// <summary>Empty while nothing was noticed, else a JSON document.</summary>
    public string GetReport() => _report;

    public void ReportSent() => _report = "";

    /// <summary>Holds up the main thread until that is noticed.</summary>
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

    /// <summary>True as well when there is nothing to watch any more.</summary>
    bool Answers(int milliseconds) => WaitHandle.WaitAny([_answered, _over], Pause(milliseconds)) != WaitHandle.WaitTimeout;

    /// <summary>The numbers may come from a server.</summary>
    static int Pause(int milliseconds) => Math.Max(ShortestPause, milliseconds);

    string Describe(Game game) => new JSONClass
    {
        ["thread"] = "main",
        ["unansweredMilliseconds"] = new JSONData(CheckTimeout + FalsePositiveDelay),
        ["scene"] = game.Scenes.Active,
    }.ToString();
}
