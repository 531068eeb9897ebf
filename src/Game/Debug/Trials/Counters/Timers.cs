/*
 * Three independent components that turn game time into text. GameTimer measures from a stored
 * start, TimeCheck shows the clock itself, and TimerSec sums frame times.
 */
namespace Spindrift.DebugTools;

/// <summary>Shows a stopwatch in its object's label.</summary>
public sealed class GameTimer : Component
{
    double _startTime;
    bool _isRunning;

    public void StartTimer() => (_startTime, _isRunning) = (Time.Now, true);

    /// <summary>
    /// Only the label stops. GetCurrentTime keeps growing, and StartTimer begins again at zero.
    /// </summary>
    public void StopTimer() => _isRunning = false;

    public void ResetTimer()
    {
        _startTime = Time.Now;
        Show();
    }

    public float GetCurrentTime() => (float)(Time.Now - _startTime);

    protected override void Wake() => StartTimer();

    protected override void Update()
    {
        if (_isRunning) Show();
    }

    /// <summary>
    /// 125.7 seconds are cut to 125, then split into 2 and 5, shown as 2:05.
    /// </summary>
    void Show() => Object.Get<Label>()!.Text = $"{(int)GetCurrentTime() / 60}:{(int)GetCurrentTime() % 60:00}";
}

/// <summary>Shows the game's time in seconds.</summary>
public sealed class TimeCheck : Component
{
    public required Label textCounter;

    protected override void Update() => textCounter.Text = ((float)Time.Now).Written("0.00");
}

/// <summary>Logs every tenth second.</summary>
public sealed class TimerSec : Component
{
    public float timer;
    public int cycle = 1;

    protected override void Update()
    {
        // Logs at most one line a frame, so after a long frame the next ones catch up.
        if ((timer += Time.Delta) >= cycle * 10) Log.Info($"Time sec: {cycle++ * 10}");
    }
}
