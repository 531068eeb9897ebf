using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The effect of a hit on a ring, and the player's income from it.</summary>
public sealed partial class Ring
{
    static readonly IReadOnlyDictionary<string, string>[] s_destroyed = AllDestroyedPayloads();

    /// <summary>A hit by the player's ball, by a rival's, or by an ability.</summary>
    /// <param name="from">Where the hit comes from.</param>
    /// <param name="textAt">Where the damage number appears.</param>
    /// <param name="player">Whether it is a hit of the player's ball itself: only those bring income.</param>
    /// <param name="attacker">The ball that caused the hit, if any. The last one is credited with destroying the ring.</param>
    public void Hit(float damage, Vector3 from, Vector3 textAt, bool player, bool crit, bool grantsExperience, PlayerController? attacker)
    {
        var stood = HP > 0;
        if (attacker != null)
        {
            _lastAttacker = attacker;
            if (stood) _owner.AddDuelDamage(attacker.IsDuelBot, damage);
        }
        HP -= damage;
        if (player) PayHit(crit, grantsExperience, attacker);
        if (crit || (RunHud.ShowDamage && damage >= 1)) ShowDamage(damage, textAt, crit, attacker);

        var stands = HP > 0;
        if (stood && !stands) Break(crit);
        _owner.UpdateDisplayRingHPs();
        if (!stands) return;

        var direction = from - Position;
        var length = direction.Length();
        if (_line.IsOn) StartFlinch(length < 1e-5f ? Vector3.Zero : direction / length);
        if (m_isBomb) _bombHit = true;
    }

    void PayHit(bool crit, bool grantsExperience, PlayerController? attacker)
    {
        Guarded.Call<IAudioSystem>(static a => a.PlaySFX(RunSounds.BallHit));
        var cash = (long)MathF.Ceiling(GameManager.SIncomeCash);
        _globalVariables.AddCurrency(Currency.Cash, cash, save: false);

        var paysCoins = _owner.GrantsCoinIncome;
        var coins = paysCoins ? CoinIncome.Of(GameManager.SIncomeCoin) : 0;
        _globalVariables.AddCurrency(Currency.Coins, coins, save: false);
        _owner.AddCoinEarned(coins);
        if (paysCoins) _owner.AddRawCoinIncome(1);

        if (crit) RunEvents.Send(GameplayEvents.CritHit);
        RunEvents.Earned(RunEvents.Cash, cash);
        RunEvents.Earned(RunEvents.Coins, coins);
        RunEvents.Earned(RunEvents.Experience, 1);

        if (grantsExperience) Guarded.On(RunHud.Experience, attacker, GiveExperience);
        _owner.AddExpEarned(1);
    }

    static void GiveExperience(IRunExperience bar, PlayerController? attacker)
    {
        if (bar.AcceptsExperiance()) bar.AddExperiance(attacker?.ApplyLearningBonus(1) ?? 1);
    }

    void ShowDamage(float damage, Vector3 at, bool crit, PlayerController? attacker)
    {
        if (_owner.Rings.IsTight(out var radius) && HitSums.Instance is { } sums) sums.Add(damage, crit, radius, attacker);
        else Write(damage, at, crit, attacker?.DuelSideColor);
    }

    static void Write(float damage, Vector3 at, bool crit, Color? side) =>
        Guarded.On(RunHud.Texts, (damage, at, crit, side), static (texts, hit) =>
        {
            var (damage, at, crit, side) = hit;
            texts.SpawnParticle(at, HitSums.Format(damage), DuelSideTint.DamageTextColor(side, crit), crit);
        });

    void Break(bool crit)
    {
        StopAnimation();
        ParticlesController.Instance?.PlayDestroyerParticle(Scale, this);
        GoOut();
        if (m_isBomb && _bombActivated) LevelInfoController.Instance?.Hide();
        if (!_deathCredited)
        {
            _deathCredited = true;
            _owner.OnRingDestroyed(this, _lastAttacker);
        }
        PayRing(crit);          // first, because the last ring ends the run, whose result tells what was paid
        _owner.CalculateCurrentRing();
        _owner.UpdateLevelProgress();
        Guarded.Call<IAudioSystem>(static a => a.PlaySFX(RunSounds.RingGone));
        if (RingStatus == RingStatusType.BURN) BurnRing(false);
        if (IsFrozen) FrostRing(false);
    }

    void PayRing(bool crit)
    {
        var botKilled = _lastAttacker is { IsDuelBot: true };
        var cash = (long)GameManager.SCashWave;
        if (!botKilled) _globalVariables.AddCurrency(Currency.Cash, cash, save: false);
        if (_owner.GrantsCoinIncome)
        {
            var coins = CoinIncome.Of(GameManager.SCoinWave);
            _globalVariables.AddCurrency(Currency.Coins, coins, save: true);        // with what the hits on it have paid
            _owner.AddCoinEarned(coins);
            _owner.AddRawCoinIncome(GameManager.SCoinWave);
            RunEvents.Earned(RunEvents.Coins, coins);
        }
        if (botKilled) return;
        RunEvents.Send(GameplayEvents.RingDestroyed, s_destroyed[PayloadIndex(crit, m_isBomb, RingStatus)]);
        RunEvents.Earned(RunEvents.Cash, cash);
    }

    static int PayloadIndex(bool crit, bool bomb, RingStatusType status) => (int)status * 4 + (crit ? 2 : 0) + (bomb ? 1 : 0);

    static IReadOnlyDictionary<string, string>[] AllDestroyedPayloads()
    {
        var all = new IReadOnlyDictionary<string, string>[12];
        foreach (var status in Enum.GetValues<RingStatusType>())
            foreach (var crit in (bool[])[false, true])
                foreach (var bomb in (bool[])[false, true])
                    all[PayloadIndex(crit, bomb, status)] = new Dictionary<string, string>
                    {
                        ["isCritKill"] = crit ? "true" : "false",
                        ["isBomb"] = bomb ? "true" : "false",
                        ["status"] = status.ToString(),
                    }.AsReadOnly();
        return all;
    }
}
