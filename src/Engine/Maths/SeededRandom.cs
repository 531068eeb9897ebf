namespace Spindrift.Engine;

/// <summary>
/// Random numbers that depend on the seed alone, on every machine and in every version: levels are
/// rebuilt from them. A subtractive generator with 55 numbers of state, after Knuth.
/// </summary>
public sealed class SeededRandom
{
    const int Big = int.MaxValue, Size = 55, Lag = 21;

    readonly int[] _state = new int[Size + 1];
    int _next, _lagged = Lag;

    public SeededRandom(int seed)
    {
        var last = 161803398 - (seed == int.MinValue ? Big : Math.Abs(seed));
        if (last < 0) last += Big;
        _state[Size] = last;
        var value = 1;
        for (int i = 1, place = Lag; i < Size; i++, place = (place + Lag) % Size)
        {
            _state[place] = value;
            value = last - value;
            if (value < 0) value += Big;
            last = _state[place];
        }
        for (var round = 0; round < 4; round++) Mix(_state);
    }

    // Subtract from each number the one 31 places further on, around the end.
    static void Mix(Span<int> state)
    {
        for (var i = 1; i <= Size; i++)
        {
            var mixed = state[i] - state[i < 25 ? i + 31 : i - 24];
            state[i] = mixed < 0 ? mixed + Big : mixed;
        }
    }

    /// <summary>A number from 0 to below 2^31 - 1.</summary>
    public int Next()
    {
        if (++_next > Size) _next = 1;
        if (++_lagged > Size) _lagged = 1;
        var value = _state[_next] - _state[_lagged];
        if (value == Big) value--;
        if (value < 0) value += Big;
        return _state[_next] = value;
    }

    /// <summary>A number from 0 to below 1.</summary>
    public double NextDouble() => Next() * (1.0 / Big);

    /// <summary>A number from 0 to below <paramref name="below"/>.</summary>
    public int Next(int below) => (int)(NextDouble() * below);

    /// <summary>A number from <paramref name="from"/> to below <paramref name="below"/>.</summary>
    public int Next(int from, int below) => (int)(NextDouble() * ((long)below - from)) + from;
}
