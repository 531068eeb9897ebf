namespace Spindrift.Offers;

/// <summary>Counts down to the start of a planned offer or the end of an active one.</summary>
public sealed class OfferTimer
{
    public event Action<OfferTimer>? TimedOut;

    public ITimer Timer { get; } = new NotScriptletTimer();

    public void Start(int seconds)
    {
        if (Timer.IsActive)
        {
            Log.Error("Timer is already active");
            return;
        }
        Timer.TimeOutEvent += OnTimeOut;
        Timer.BeginCount(seconds);
    }

    /// <summary>Stops the countdown without raising <see cref="TimedOut"/>.</summary>
    public void EndCount()
    {
        Timer.TimeOutEvent -= OnTimeOut;
        Timer.EndCount();
    }

    /// <summary>The remaining time, such as "2d", "1h 2m" or "2m 5s".</summary>
    public string GetDefaultFormattedString() => TimeSpan.FromSeconds(Math.Max(0, (int)Timer.TimeToStop)) switch
    {
        { Days: > 0 } left => $"{left.Days}{Loc.Get("days_icon")}",
        { Hours: > 0 } left => $"{left.Hours}{Loc.Get("hours_icon")} {left.Minutes}{Loc.Get("minutes_icon")}",
        var left => $"{left.Minutes}{Loc.Get("minutes_icon")} {left.Seconds}{Loc.Get("seconds_icon")}",
    };

    void OnTimeOut(ITimer timer)
    {
        EndCount();
        Events.Tell(TimedOut, this);
    }
}
