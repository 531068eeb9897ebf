namespace Spindrift.Kit;

/// <summary>A whole number that counts towards another, in stretches of constant speed. Stepping it makes no garbage.</summary>
public sealed class CountUp
{
    const int MostStretches = 5;

    readonly (float Seconds, long End)[] _stretches = new (float, long)[MostStretches];
    int _count, _current;
    long _start;
    double _elapsed;

    public long Shown { get; private set; }

    public long Target { get; private set; }

    public bool IsCounting => _current < _count;

    /// <summary>Shows a number at once.</summary>
    public void Set(long value) => Begin(value, value);

    /// <summary>Counts at constant speed.</summary>
    public void Start(long from, long to, float seconds) => Begin(from, to, (seconds, to));

    /// <summary>Counts at the speed of counters: a loss is over quickly, and the larger a gain, the slower its last digits.</summary>
    public void Start(long from, long to)
    {
        var gain = to - from;
        if (gain < 0) Begin(from, to, (0.33f, to));
        else if (gain < 12_000) Begin(from, to, (0.2f, from + gain / 5), (0.4f, to - gain / 5), (0.2f, to));
        else if (gain <= 40_000) Begin(from, to, (1.32f, to - 600), (0.33f, to - 100), (0.33f, to - 5), (0.66f, to));
        else if (gain <= 80_000) Begin(from, to, (2.31f, to - 3000), (0.33f, to - 100), (0.33f, to - 5), (0.66f, to));
        else Begin(from, to, (2.64f, to - 3000), (0.33f, to - 1500), (0.33f, to - 100), (0.33f, to - 5), (0.66f, to));
    }

    /// <summary>Counts on by some seconds. Returns true when the shown number has changed.</summary>
    public bool Step(float seconds)
    {
        var before = Shown;
        _elapsed += seconds;
        for (; IsCounting; _current++)
        {
            var (length, end) = _stretches[_current];
            if (end != _start && _elapsed < length)
            {
                Shown = _start + (long)Math.Round(_elapsed * (end - _start) / length);
                break;
            }
            if (end != _start) _elapsed -= length;
            Shown = _start = end;
        }
        return Shown != before;
    }

    void Begin(long from, long to, params ReadOnlySpan<(float, long)> stretches)
    {
        stretches.CopyTo(_stretches);
        (_count, _current, _elapsed) = (stretches.Length, 0, 0);
        (Shown, _start, Target) = (from, from, to);
        Step(0);
    }
}
