/*
 * Runs the rival's economy during a duel. Hits and destroyed rings fill Wallet; when the delay in
 * Tick runs out, WantsDamage chooses an upgrade by the scores and TryBuy pays for it. Two Tracks
 * hold the level, value and price of damage and income. Bought damage takes effect through the
 * bot's DuelBotFixedDamage, which must be set before this object is created.
 */
namespace Spindrift.Modes;

/// <summary>Lets the rival earn cash and buy upgrades, with the same tables as the player's two buttons.</summary>
public sealed class DuelBotUpgrades
{
    readonly DuelBotUpgradeSettings _settings;
    readonly PlayerController _bot;
    readonly Track _damage, _income;
    readonly float _damageFactor;
    float _thinkTimer;

    public DuelBotUpgrades(
        DuelBotUpgradeSettings settings, PlayerController bot, BarLevelBoostsButton damageTable, BarLevelBoostsButton incomeTable,
        DuelOpponent? opponent)
    {
        (_settings, _bot) = (settings, bot);
        // Levels prepared by DuelBotSwing take precedence; otherwise the rival starts from the
        // levels of the two buttons.
        var (damage, income) = opponent is { HasBotLevels: true } rival
            ? (rival.BotDamageLevel, rival.BotIncomeLevel)
            : (damageTable.UpgradeLevel, incomeTable.UpgradeLevel);
        (_damage, _income) = (new Track(damageTable, Math.Max(0, damage)), new Track(incomeTable, Math.Max(0, income)));
        // Fixes the ratio of the bot's damage to the table's value, so that purchases scale it: 30
        // damage at value 20 gives 1.5, and value 24 then gives 36. The fallback of 1 avoids
        // dividing by zero.
        _damageFactor = _damage.Value > 0 ? bot.DuelBotFixedDamage / _damage.Value : 1;
        (Wallet, _thinkTimer) = (GameManager.SStartCash, NextThinkDelay());
    }

    public double Wallet { get; private set; }

    /// <summary>Damage levels bought in this duel.</summary>
    public int DamageRunLevel => _damage.RunLevel;

    /// <summary>Income levels bought in this duel.</summary>
    public int IncomeRunLevel => _income.RunLevel;

    /// <summary>
    /// Rounds each hit's income up: 2.1 with a bonus of 1.5 earns 4.
    /// </summary>
    public void OnBotHit() => Wallet += MathF.Ceiling(_income.Value * _bot.DuelBotIncomeCardBonus);

    public void OnBotRingKill() => Wallet += (long)GameManager.SCashWave;

    public float NextThinkDelay() => Dice.Range(_settings.ThinkMin, _settings.ThinkMax);

    public void Tick(float deltaTime, float playerScore, float botScore)
    {
        if ((_thinkTimer -= deltaTime) > 0) return;
        // The overshoot is not carried over, so even a very long frame leads to one decision.
        _thinkTimer = NextThinkDelay();
        // The first failed purchase ends the round. The bot keeps its cash for the upgrade it
        // wants instead of trying the other one.
        for (var i = 0; i < _settings.BuysPerThink; i++)
            if (!TryBuy(WantsDamage(playerScore, botScore))) return;
    }

    /// <summary>Whether to buy damage next: yes when behind, no when ahead, and alternating when even.</summary>
    public bool WantsDamage(float playerScore, float botScore)
    {
        if (!_income.IsOpen) return true;
        var share = playerScore + botScore > 0 ? botScore / (playerScore + botScore) : 0.5f;
        // With an EvenZone of 0.1, scores of 30 for the player and 70 for the bot give a share of
        // 0.7, which is ahead, so income is next.
        if (share > 0.5f + _settings.EvenZone) return false;
        if (share >= 0.5f - _settings.EvenZone && DamageRunLevel > IncomeRunLevel) return false;
        // With a limit of 10 and 4 income levels bought, damage stops at 14.
        return DamageRunLevel < IncomeRunLevel + _settings.MaxDamageOverIncome;
    }

    public bool TryBuy(bool damage)
    {
        var track = damage ? _damage : _income;
        if (!track.IsOpen || Wallet < track.Cost) return false;
        // Pay before Rise, which replaces Cost with the next level's price.
        Wallet -= track.Cost;
        track.Rise();
        if (damage) _bot.DuelBotFixedDamage = _damageFactor * track.Value;
        return true;
    }

    sealed class Track(BarLevelBoostsButton table, int baseLevel)
    {
        readonly int _maxLevel = table.MaxTotalLevel;

        internal int RunLevel { get; private set; }

        internal float Value { get; private set; } = table.ValueAtTotalLevel(baseLevel);

        internal float Cost { get; private set; } = table.CostAtRunLevel(0);

        internal bool IsOpen => baseLevel + RunLevel < _maxLevel;

        /// <summary>
        /// The increment runs first, so value and price both belong to the new level. The value
        /// counts from baseLevel, but the price only from the levels bought in this duel.
        /// </summary>
        internal void Rise() => (Value, Cost) = (table.ValueAtTotalLevel(baseLevel + ++RunLevel), table.CostAtRunLevel(RunLevel));
    }
}
