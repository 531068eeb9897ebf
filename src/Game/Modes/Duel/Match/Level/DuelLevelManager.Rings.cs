/*
 * Lets rings, balls and abilities act on the running duel. Rings report damage, bounces and
 * destruction here, and the scoring mode decides which of these reports become points through
 * AddScore. Card calls go to the player's ball first and then to the run HUD, while ring queries
 * go to the current ring set. Coins, experience and level progress are accepted and ignored.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>What rings, balls and abilities need from the duel.</summary>
public sealed partial class DuelLevelManager
{
    /// <summary>
    /// Last number written to the label; a negative value stands for a blank label.
    /// </summary>
    double _shownHp = -1;

    public SceneObject Root => Object;

    public PlayerController? BallInPlay => IsActive ? m_player : null;

    public bool GrantsCoinIncome => false;

    public Ring[] Rings { get; private set; } = [];

    public void SetRings(Ring[] rings) => Rings = rings;

    public void AddCoinEarned(int amount) { }

    public void AddRawCoinIncome(float amount) { }

    public void AddExpEarned(int amount) { }

    public void UpdateLevelProgress() { }

    public void UpdateDisplayRingHPs()
    {
        // Rounding up keeps a damaged ring from showing 0: 0.2 hit points show as 1. A drop from
        // 12.7 to 12.3 stays at 13, so the text is not rebuilt.
        var hp = !_resolved && CurrentRing is { } ring ? Math.Ceiling(ring.HP) : -1;
        if (hp != _shownHp) m_textRingHP.Text = (_shownHp = hp) < 0 ? "" : FormatCount.GetFormat(hp);
    }

    public void AddDuelDamage(bool isBot, float damage)
    {
        if (isBot) BotDuelDamage += damage;
        else PlayerDuelDamage += damage;
        if (ScoringMode == DuelScoringMode.Damage) AddScore(isBot, damage);
    }

    public void OnDuelBotBounce() => BotUpgrades?.OnBotHit();

    public void OnRingDestroyed(Ring ring, PlayerController? killer)
    {
        // A ring destroyed without a killer gives nobody a point or an upgrade.
        if (killer is null) return;
        if (killer.IsDuelBot) BotUpgrades?.OnBotRingKill();
        if (ScoringMode == DuelScoringMode.LastHit) AddScore(killer.IsDuelBot, 1);
    }

    public void AddCardAbility(OfferCard card)
    {
        if (HasCardAbility(card.cardConfig.cardID))
        {
            UpdateCardAbility(card.cardConfig.cardID);
            return;
        }
        m_player.AddCardAbility(card);
        RunHud.Controls?.AddCard(card);
    }

    /// <summary>
    /// Upgrades a held card, or adds the registered one. This and AddCardAbility call each other,
    /// but only after HasCardAbility has chosen the opposite branch, so the calls end.
    /// </summary>
    public void UpdateCardAbility(int cardId)
    {
        if (HasCardAbility(cardId))
        {
            m_player.UpdateCardAbility(cardId);
            RunHud.Controls?.UpdateCard();
        }
        else if (_duelOfferCards.TryGetValue(cardId, out var card)) AddCardAbility(card);
        else
        {
            Log.Warning(
                $"Duel offer for card {cardId} matches no ability on the duel ball and no cloned card for this match - pick dropped.");
        }
    }

    public bool HasCardAbility(int cardId) => m_player.HasCardAbility(cardId);

    public OfferCard? GetGrantedCardData(int cardId) => m_player.GetCardData(cardId);

    public List<Ring> OverlapCircleAll(Vector3 position, float radius) => Rings.AllNear(position, radius);

    public Ring? OverlapCircleOne(Vector3 position, float radius, int start, out int index) =>
        Rings.FirstNear(position, radius, start, out index);

    public List<Ring> GetFirstRings(int count) => Rings.Standing(count);

    public List<Ring> GetAllRings() => Rings.Standing(int.MaxValue);

    public void GrowRing(float amount) => Rings.Grow(CurrentRingID, amount);

    /// <summary>
    /// Kept apart from the lightning flag, so that ending one stun does not release the other.
    /// </summary>
    public void StunRingShockwave(bool stun) => _stunShockwave = stun;

    public void StunRingLightingChain(bool stun) => _stunLightingChain = stun;

    public void HitFirstRing(float multiplier, PlayerController? attacker) => CurrentRing?.Hit(
        (attacker?.BaseDamage ?? GameManager.SDamage) * multiplier, from: Vector3.Zero, textAt: Vector3.Zero,
        player: false, crit: false, grantsExperience: true, attacker);
}
