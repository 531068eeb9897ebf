using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Picks options at random by weight. The weights can have any sum. Single options can be excluded
/// for a while. Among equal options the first is meant.
/// </summary>
public sealed class RandomizerByProbability<T>
{
    readonly List<T> _storage;
    readonly List<float> _original, _cumulative;
    readonly HashSet<int> _excluded = [];
    float _totalSum;

    /// <summary>Gives all options the same weight.</summary>
    public RandomizerByProbability(IEnumerable<T> storage)
    {
        _storage = [.. storage];
        _original = [.. Enumerable.Repeat(1f / _storage.Count, _storage.Count)];
        _cumulative = [.. _original];
        RebuildCumulativeProbabilities();
    }

    public RandomizerByProbability(IEnumerable<KeyValuePair<T, float>> weights)
        : this(weights.Select(w => w.Key), weights.Select(w => w.Value)) { }

    /// <summary>Gives each option its weight. Options beyond the last weight have none.</summary>
    public RandomizerByProbability(IEnumerable<T> storage, IEnumerable<float> probabilities)
    {
        _storage = [.. storage];
        _original = [.. new float[_storage.Count]];
        _cumulative = [.. _original];
        SetProbabilities(probabilities);
    }

    public RandomizerByProbability(RandomizerByProbability<T> source) : this(source._storage, source._original)
    {
        _excluded.UnionWith(source._excluded);
        RebuildCumulativeProbabilities();
    }

    public bool HasElements => _storage.Count > 0;

    public bool HasAnythingToGenerate => PossibleOptionsCount > 0;

    /// <summary>The number of options that have a weight and are not excluded.</summary>
    public int PossibleOptionsCount
    {
        get
        {
            var count = 0;
            for (var i = 0; i < _storage.Count; i++)
                if (IsPossible(i)) count++;
            return count;
        }
    }

    public IEnumerable<T> AllOptions => _storage;

    public IEnumerable<T> PossibleOptions => _storage.Where((_, i) => IsPossible(i));

    /// <summary>All options with their weights. Excluded options have a weight of 0.</summary>
    public IEnumerable<ProbabilityItem<T>> OptionsWithProbabilities =>
        _storage.Select((option, i) => new ProbabilityItem<T>(option, _excluded.Contains(i) ? 0 : _original[i]));

    public void SetOrAddProbability(T t, float prob)
    {
        if (_storage.IndexOf(t) < 0)
        {
            _storage.Add(t);
            _original.Add(0);
            _cumulative.Add(0);
        }
        SetProbability(t, prob);
    }

    public void SetProbability(T t, float prob)
    {
        if (_storage.IndexOf(t) is not (>= 0 and var i)) return;
        _original[i] = prob;
        RebuildCumulativeProbabilities();
    }

    /// <summary>Sets the weights, in the order of the options. There must not be more weights than options.</summary>
    public void SetProbabilities(IEnumerable<float> probabilities)
    {
        var i = 0;
        foreach (var probability in probabilities) _original[i++] = probability;
        RebuildCumulativeProbabilities();
    }

    /// <summary>The weight of an option, even if it is excluded.</summary>
    public float GetProbability(T t) => _storage.IndexOf(t) is >= 0 and var i ? _original[i] : 0;

    public void Exclude(T t)
    {
        if (_storage.IndexOf(t) is >= 0 and var i && _excluded.Add(i)) RebuildCumulativeProbabilities();
    }

    public void Include(T t)
    {
        if (_excluded.Remove(_storage.IndexOf(t))) RebuildCumulativeProbabilities();
    }

    public void ClearExcluded()
    {
        _excluded.Clear();
        RebuildCumulativeProbabilities();
    }

    /// <summary>A random option. Without any weight it is the last one that is not excluded; null when all are.</summary>
    public T? Next()
    {
        var drawn = Dice.Range(0, _totalSum);
        for (var i = _storage.Count - 1; i >= 0; i--)
            if (_cumulative[i] <= drawn) return _storage[i];
        return default;
    }

    bool IsPossible(int i) => _original[i] != 0 && !_excluded.Contains(i);

    void RebuildCumulativeProbabilities()
    {
        _totalSum = 0;
        for (var i = 0; i < _storage.Count; i++)
        {
            var isExcluded = _excluded.Contains(i);
            _cumulative[i] = isExcluded ? float.MaxValue : _totalSum;
            if (!isExcluded) _totalSum += _original[i];
        }
    }
}

public readonly record struct ProbabilityItem<T>(T value, float prob);
