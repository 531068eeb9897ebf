using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Returns every element once, in turn, before any is repeated.</summary>
public sealed class Randomizer<T>
{
    readonly T[] _storage;
    readonly int[] _indexes;
    readonly bool _autoReshuffle;
    int _popIndex;

    /// <param name="storage">The elements in the order of the first round, unless they are shuffled.</param>
    /// <param name="autoReshuffle">Whether each round has another order.</param>
    public Randomizer(IEnumerable<T> storage, bool autoReshuffle)
    {
        _storage = [.. storage];
        _indexes = [.. Enumerable.Range(0, _storage.Length)];
        _autoReshuffle = autoReshuffle;
    }

    public int Length => _storage.Length;

    /// <summary>Starts a new round in another order.</summary>
    public void Reset()
    {
        VNRandom.ShuffleArray(_indexes);
        _popIndex = 0;
    }

    public T? Next()
    {
        if (_storage.Length <= 1) return _storage.Length == 0 ? default : _storage[0];
        if (_autoReshuffle && _popIndex == 0) Reset();
        var next = _storage[_indexes[_popIndex]];
        _popIndex = (_popIndex + 1) % _storage.Length;
        return next;
    }
}

/// <summary>Takes elements from several sources in turn. There must be at least one.</summary>
public sealed class RandomizerContainer<T>(IEnumerable<Randomizer<T>> sources)
{
    readonly Randomizer<T>[] _sources = [.. sources];
    int _indexOfSource = -1;

    public T? Next() => _sources[_indexOfSource = (_indexOfSource + 1) % Math.Max(1, _sources.Length)].Next();
}
