using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Runs a ring level and serves its ball, rings, card abilities and builder. Rings are ordered from the innermost outwards; their radius is
/// their scale along x, and their centre is the world's origin.
/// </summary>
public interface IRingLevelOwner
{
    /// <summary>The object below which card abilities put their effects.</summary>
    SceneObject Root { get; }

    /// <summary>Whether hits, destroyed rings and escapes pay coins.</summary>
    bool GrantsCoinIncome { get; }

    /// <summary>What the player is asked before leaving; null for the usual question.</summary>
    InfiniteExitTexts? ExitTexts => null;

    /// <summary>The player's ball; null before the level begins and once it is over.</summary>
    PlayerController? BallInPlay { get; }

    /// <summary>All rings, the innermost first. Use it for reading every frame: the methods make new lists.</summary>
    Ring[] Rings { get; }

    /// <summary>Takes over the rings that were built, the innermost first.</summary>
    void SetRings(Ring[] rings);

    void AddCoinEarned(int amount);

    /// <summary>Coins before purchased multipliers.</summary>
    void AddRawCoinIncome(float amount);

    /// <summary>Adds to the experience earned in the run. A hit of the ball counts as 1.</summary>
    void AddExpEarned(int amount);

    /// <summary>Makes the first ring with hit points left the current one; ends the run when none is left.</summary>
    void CalculateCurrentRing();

    void UpdateLevelProgress();

    void UpdateDisplayRingHPs();

    /// <summary>Called before the ring loses the damage that one side's ball has dealt. Only a duel uses it.</summary>
    void AddDuelDamage(bool isBot, float damage);

    /// <summary>Called when the bot's ball has touched a ring. Only a duel uses it.</summary>
    void OnDuelBotBounce();

    /// <summary>Called once for each ring that was broken by hits. The killer is the last ball that hit it, if any did.</summary>
    void OnRingDestroyed(Ring ring, PlayerController? killer);

    /// <summary>Gives the ball the ability of a picked card.</summary>
    void AddCardAbility(OfferCard card);

    /// <summary>Makes the abilities of an upgraded card work out their values anew.</summary>
    void UpdateCardAbility(int cardId);

    bool HasCardAbility(int cardId);

    OfferCard? GetGrantedCardData(int cardId);

    /// <summary>Ends the run because the player leaves from the menu.</summary>
    void PrematureExit();

    /// <summary>Returns the rings with hit points left whose line comes within the radius of the position.</summary>
    List<Ring> OverlapCircleAll(Vector3 position, float radius);

    /// <summary>Returns the first such ring from the start index on; null and index 0 when there is none.</summary>
    Ring? OverlapCircleOne(Vector3 position, float radius, int start, out int index);

    /// <summary>Returns the innermost rings with hit points left, at most the given number.</summary>
    List<Ring> GetFirstRings(int count);

    /// <summary>Returns all rings with hit points left.</summary>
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
