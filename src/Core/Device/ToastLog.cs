namespace Spindrift.Core;

/// <summary>A message of <see cref="Toast"/>. Times are in seconds of unscaled game time.</summary>
public sealed class ToastLog(int id, string message, Toast.LogLevel level, float duration)
{
    public int ToastID => id;

    public string Message => message;

    public Toast.LogLevel Level => level;

    public float Duration => duration;

    /// <summary>The time at which it was first shown.</summary>
    public double StartTime { get; set; }

    public double ShowTo => StartTime + duration;
}
