using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Whoever runs a ring level: the ball, the rings, card abilities and the level builder talk to it.
/// Rings are ordered from the innermost, their radius is their scale along x, and their centre is the world's origin.
/// </summary>
public interface IRingLevelOwner
{
    /// <summary>Card abilities put their effects below it.</summary>
    SceneObject Root { get; }

    /// <summary>Whether hits, destroyed rings and escapes pay coins.</summary>
    bool GrantsCoinIncome { get; }

    /// <summary>The player's ball; null before the level begins and once it is over.</summary>
    PlayerController? BallInPlay { get; }

    /// <summary>All rings, for reading every frame; the other ways to get at them make new lists.</summary>
    Ring[] Rings { get; }

    /// <summary>Takes over the rings that were built, innermost first.</summary>
    void SetRings(Ring[] rings);

    void AddCoinEarned(int amount);

    /// <summary>Coins before purchased multipliers.</summary>
    void AddRawCoinIncome(float amount);

    /// <summary>One hit of the ball counts as so much experience.</summary>
    void AddExpEarned(int amount);

    /// <summary>Makes the first ring with hit points left the current one; ends the run when none is left.</summary>
    void CalculateCurrentRing();

    void UpdateLevelProgress();

    void UpdateDisplayRingHPs();

    /// <summary>What one side's ball dealt, told before the ring loses it. Only a duel cares.</summary>
    void AddDuelDamage(bool isBot, float damage);

    /// <summary>The bot's ball touched a ring. Only a duel cares.</summary>
    void OnDuelBotBounce();

    /// <summary>Once for each ring whose hit points ran out by hits; the killer is the last ball that hit it, if any did.</summary>
    void OnRingDestroyed(Ring ring, PlayerController? killer);

    /// <summary>Gives the ball the ability of a picked card.</summary>
    void AddCardAbility(OfferCard card);

    /// <summary>The card was upgraded: its abilities work out their values anew.</summary>
    void UpdateCardAbility(int cardId);

    bool HasCardAbility(int cardId);

    OfferCard? GetGrantedCardData(int cardId);

    /// <summary>The player leaves from the menu.</summary>
    void PrematureExit();

    /// <summary>Rings with hit points left whose line comes within the radius of the position.</summary>
    List<Ring> OverlapCircleAll(Vector3 position, float radius);

    /// <summary>The first of them from an index on; null and index 0 when there is none.</summary>
    Ring? OverlapCircleOne(Vector3 position, float radius, int start, out int index);

    /// <summary>Up to so many rings with hit points left.</summary>
    List<Ring> GetFirstRings(int count);

    /// <summary>All rings with hit points left.</summary>
    List<Ring> GetAllRings();

    /// <summary>Widens the current ring.</summary>
    void GrowRing(float amount);

    /// <summary>While a stun is set, rings neither turn nor shrink and stagnation does not run.</summary>
    void StunRingShockwave(bool stun);

    /// <inheritdoc cref="StunRingShockwave"/>
    void StunRingLightingChain(bool stun);

    /// <summary>Hits the current ring with the ball's base damage times the multiplier; brings no income.</summary>
    void HitFirstRing(float multiplier, PlayerController? attacker);
}
