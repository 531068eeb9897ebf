using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Estimates the player's damage per second over a run, if run cash is always spent on the cheaper upgrade as soon as possible.
/// </summary>
public sealed class InfinitePowerCurve
{
    readonly float[] _samples;
    readonly float _step;

    InfinitePowerCurve(float[] samples, float step)
    {
        _samples = samples;
        _step = step;
    }

    /// <param name="horizon">Seconds to look ahead. Later times use the last damage.</param>
    /// <param name="step">Seconds between two samples.</param>
    public static InfinitePowerCurve Build(LevelGenerationBalanceConfig? tuning, in InfinitePowerSnapshot player, float horizon, float step)
    {
        var samples = new float[Math.Max(1, (int)MathF.Ceiling(horizon / step))];
        var settings = Resolver.Find<IGlobalConfigsSettings>();
        if (settings is null || tuning is null || tuning.damageUpgradeCurve.upgradekey == "")
        {
            Array.Fill(samples, tuning?.fallbackPlayerPowerDps ?? PlayerPower.BeginnerDps);
            return new InfinitePowerCurve(samples, step);
        }

        var damage = new UpgradeTrack(settings, tuning.damageUpgradeCurve, player.coreDamageLevel);
        var income = tuning.incomeUpgradeCurve.upgradekey == ""
            ? null : new UpgradeTrack(settings, tuning.incomeUpgradeCurve, player.coreIncomeLevel);
        double cash = player.startCash;
        for (var i = 0; i < samples.Length; i++)
        {
            cash += (income?.Value ?? 1) * PlayerPower.AssumedHitsPerSecond * step;
            while (Cheaper(damage, income) is { } next && cash >= next.Cost)
            {
                cash -= next.Cost;
                next.Buy();
            }
            samples[i] = PlayerPower.Dps(damage.Value, player.critChance, player.critFactor);
        }
        return new InfinitePowerCurve(samples, step);
    }

    public float DpsAt(float seconds) => _samples[(int)Math.Clamp(MathF.Floor(seconds / _step), 0, _samples.Length - 1)];

    /// <summary>The cheaper upgrade that can still be bought; damage on a tie, null when neither can.</summary>
    static UpgradeTrack? Cheaper(UpgradeTrack damage, UpgradeTrack? income)
    {
        if (income is not { CanBuy: true }) return damage.CanBuy ? damage : null;
        return damage.CanBuy && damage.Cost <= income.Cost ? damage : income;
    }

    /// <summary>An upgrade as it is bought level by level during a run.</summary>
    sealed class UpgradeTrack
    {
        readonly IGlobalConfigsSettings _settings;
        readonly UpgradeDescription _description;
        readonly int _coreLevel, _maxLevel;
        int _bought;

        public UpgradeTrack(IGlobalConfigsSettings settings, UpgradeDescription description, int coreLevel)
        {
            _settings = settings;
            _description = description;
            _coreLevel = coreLevel;
            _maxLevel = Math.Max(0, settings.GetUpgradesCount(description) - 1);
            Refresh();
        }

        /// <summary>The value at the workshop's level plus the levels bought in the run.</summary>
        public float Value { get; private set; }

        /// <summary>The cost of the next level. It depends only on the levels bought in the run.</summary>
        public float Cost { get; private set; }

        public bool CanBuy => _bought + _coreLevel < _maxLevel && Cost > 0;

        public void Buy()
        {
            _bought++;
            Refresh();
        }

        void Refresh()
        {
            try
            {
                Value = _settings.GetUpgradeValues(_description, Math.Min(_bought + _coreLevel, _maxLevel))[0];
                Cost = _settings.GetUpgradeCosts(_description, _bought)[0];
            }
            catch (Exception e)
            {
                Log.Warning($"InfinitePowerCurve: cannot read upgrade {_description.upgradekey}: {e.Message}");
                Cost = 0;       // nothing more can be bought
            }
        }
    }
}
