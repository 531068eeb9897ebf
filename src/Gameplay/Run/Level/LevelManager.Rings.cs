/*
 * Gives rings, the ball and its abilities their access to the run. Earnings reported here add to
 * the run's totals and, depending on the mode, to the endless or dungeon session. Card calls go to
 * the player first, then to the HUD and the playtest log. Ring queries are answered from m_rings,
 * while the two stun setters only store flags that Update reads before it processes the rings.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The part of the run controller that rings, the ball and its abilities use.</summary>
public sealed partial class LevelManager
{
    public SceneObject Root => Object;

    /// <summary>
    /// Null until BeginPlay has activated the run, and again whenever play is off.
    /// </summary>
    public PlayerController? BallInPlay => IsActive ? m_player : null;

    /// <summary>
    /// True for campaign levels and also for dungeon stages that are not map stages.
    /// </summary>
    public bool GrantsCoinIncome => !IsInfinite && DungeonMap is null;

    /// <summary>The number of keys that this run has brought.</summary>
    public int KeysCollected => _keysCollected;

    public void AddCoinEarned(int amount) => _coinEarned += amount;

    public void AddRawCoinIncome(float amount) => _rawCoinIncome += amount;

    /// <summary>
    /// One amount feeds up to three counts: the run's experience, the endless coin tally at
    /// InfiniteHitCoins for each point, and the dungeon map's stage.
    /// </summary>
    public void AddExpEarned(int amount)
    {
        _expEarned += amount;
        _infinite?.AddCoinTally(InfiniteHitCoins * amount);
        DungeonMap?.OnBallHit(amount);
    }

    public void AddDuelDamage(bool isBot, float damage) { }

    public void OnDuelBotBounce() { }

    public void OnRingDestroyed(Ring ring, PlayerController? killer) => _infinite?.AddCoinTally(GameManager.SCoinWave);

    public void AddCardAbility(OfferCard card)
    {
        m_player.AddCardAbility(card);
        Guarded.On(RunHud.Controls, c => c.AddCard(card));
        LogPick(card);
    }

    public void UpdateCardAbility(int cardId)
    {
        m_player.UpdateCardAbility(cardId);
        Guarded.On(RunHud.Controls, static c => c.UpdateCard());
        // Looked up after the player's update, and only while a log is open, since nothing else
        // here needs the card.
        if (InfinitePlaytestLog.IsRecording) LogPick(GetGrantedCardData(cardId));
    }

    public bool HasCardAbility(int cardId) => m_player.HasCardAbility(cardId);

    public OfferCard? GetGrantedCardData(int cardId) => m_player.GetCardData(cardId);

    public Vector3 PlayerPosition() => m_player.Position;

    /// <summary>The radius of the innermost ring that still stands; 100 without any.</summary>
    public float GetFirstRingsScale() => m_rings.FirstStanding() is >= 0 and var i ? m_rings[i].Scale : 100;

    /// <summary>The radius of the outermost ring that still stands; -1 without any.</summary>
    public float GetOuterRingScale()
    {
        // Searches from the outside inwards, so the first ring with hit points is the outermost.
        for (var i = m_rings.Length - 1; i >= 0; i--)
            if (m_rings[i].HP > 0) return m_rings[i].Scale;
        return -1;
    }

    public List<Ring> OverlapCircleAll(Vector3 position, float radius) => m_rings.AllNear(position, radius);

    public Ring? OverlapCircleOne(Vector3 position, float radius, int start, out int index) =>
        m_rings.FirstNear(position, radius, start, out index);

    public List<Ring> GetFirstRings(int count) => m_rings.Standing(count);

    /// <summary>
    /// The largest int serves as "no limit" on the count.
    /// </summary>
    public List<Ring> GetAllRings() => GetFirstRings(int.MaxValue);

    public void GrowRing(float amount) => m_rings.Grow(_currentRingID, amount);

    /// <summary>
    /// Kept apart from the lightning chain's flag, so that the end of one stun does not cancel the
    /// other.
    /// </summary>
    public void StunRingShockwave(bool stun) => _stunShockwave = stun;

    public void StunRingLightingChain(bool stun) => _stunLightingChain = stun;

    /// <summary>
    /// Does nothing without a current ring. A damage of 20 and a multiplier of 1.5 deal 30, without
    /// a critical hit or experience.
    /// </summary>
    public void HitFirstRing(float multiplier, PlayerController? attacker) => CurrentRing?.Hit(
        GameManager.SDamage * multiplier, from: Vector3.Zero, textAt: Vector3.Zero,
        player: false, crit: false, grantsExperience: false, attacker: null);
}
