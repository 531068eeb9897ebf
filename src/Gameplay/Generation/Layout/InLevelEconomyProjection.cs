namespace Spindrift.Gameplay;

/// <summary>
/// Estimates what a player earns and buys during a level: the cheaper upgrade whenever there is cash for it. Values depend on the
/// workshop's level plus the levels bought in the run, costs only on the latter.
/// </summary>
public sealed class InLevelEconomyProjection
{
    const int SmoothingWindow = 10;
    const float LeastValue = 1e-6f;

    readonly float[] _smoothedDamageValues, _damageCosts, _incomeValues, _incomeCosts;
    readonly int _persistentDamageLevel, _persistentIncomeLevel;
    readonly float _cashPerRing, _hitsPerSecond;
    double _cash, _carriedHits;
    int _damageLevel, _incomeLevel;

    public InLevelEconomyProjection(
        float[] damageValues, float[] damageCosts, float[] incomeValues, float[] incomeCosts,
        int persistentDamageLevel, int persistentIncomeLevel, double startCash, float cashPerRing, float hitsPerSecond)
    {
        if (damageValues is not { Length: > 0 } || damageCosts is not { Length: > 0 }
            || incomeValues is not { Length: > 0 } || incomeCosts is not { Length: > 0 })
            throw new ArgumentException("InLevelEconomyProjection needs non-empty value and cost tables.");
        _smoothedDamageValues = SmoothGeometric(damageValues, SmoothingWindow);
        _damageCosts = damageCosts;
        _incomeValues = incomeValues;
        _incomeCosts = incomeCosts;
        _persistentDamageLevel = Math.Max(0, persistentDamageLevel);
        _persistentIncomeLevel = Math.Max(0, persistentIncomeLevel);
        _cash = Math.Max(0, startCash);
        _cashPerRing = Math.Max(0, cashPerRing);
        _hitsPerSecond = Math.Max(0.01f, hitsPerSecond);
    }

    /// <summary>The current damage of a hit, without the jumps at milestones.</summary>
    public float SmoothedDamageValue => At(_smoothedDamageValues, _persistentDamageLevel + _damageLevel);

    public void Advance(float seconds)
    {
        var total = _carriedHits + Math.Max(0, seconds) * (double)_hitsPerSecond;
        var hits = Math.Floor(total);
        _carriedHits = total - hits;
        for (; hits > 0; hits--)
        {
            BuyWhileAffordable();
            _cash += Math.Ceiling(At(_incomeValues, _persistentIncomeLevel + _incomeLevel));
        }
    }

    public void RingBroken() => _cash += _cashPerRing;

    /// <summary>Replaces each value by the geometric mean of the values in a window around it.</summary>
    public static float[] SmoothGeometric(float[] values, int window)
    {
        var smoothed = new float[values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            int from = Math.Max(0, i - window / 2), to = Math.Min(values.Length, i + window / 2);
            var logs = 0.0;
            for (var j = from; j < to; j++) logs += Math.Log(Math.Max(LeastValue, values[j]));
            smoothed[i] = (float)Math.Exp(logs / (to - from));
        }
        return smoothed;
    }

    /// <summary>The table's entry for a level. Levels beyond the table use its first or last entry.</summary>
    public static float At(float[] table, int level) => table[Math.Clamp(level, 0, table.Length - 1)];

    void BuyWhileAffordable()
    {
        while (true)
        {
            var damageRises = _persistentDamageLevel + _damageLevel < _smoothedDamageValues.Length - 1;
            var incomeRises = _persistentIncomeLevel + _incomeLevel < _incomeValues.Length - 1;
            if (!damageRises && !incomeRises) return;
            var damageCost = damageRises ? At(_damageCosts, _damageLevel) : float.PositiveInfinity;
            var incomeCost = incomeRises ? At(_incomeCosts, _incomeLevel) : float.PositiveInfinity;
            var cost = Math.Min(damageCost, incomeCost);
            if (_cash < cost) return;
            _cash -= cost;
            if (damageCost <= incomeCost) _damageLevel++;
            else _incomeLevel++;
        }
    }
}
