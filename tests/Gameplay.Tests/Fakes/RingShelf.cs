/*
 * Serves as the owner of a level's rings where no run exists: it keeps the rings it is handed and
 * ignores every report about coins, experience, damage or progress. Questions are answered with
 * null, false or an empty list, so code that asks finds no ball, card or ring to act on.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

/// <summary>Takes the rings of a level and does nothing with them.</summary>
sealed class RingShelf : Component, IRingLevelOwner
{
    public Ring[] Rings { get; private set; } = [];

    public SceneObject Root => Object;

    public PlayerController? BallInPlay => null;

    public bool GrantsCoinIncome => false;

    /// <summary>
    /// Keeps the array itself and drops the former one; until the first call Rings is empty, not
    /// null.
    /// </summary>
    public void SetRings(Ring[] rings) => Rings = rings;

    public void AddCoinEarned(int amount) { }

    public void AddRawCoinIncome(float amount) { }

    public void AddExpEarned(int amount) { }

    public void CalculateCurrentRing() { }

    public void UpdateLevelProgress() { }

    public void UpdateDisplayRingHPs() { }

    public void AddDuelDamage(bool isBot, float damage) { }

    public void OnDuelBotBounce() { }

    public void OnRingDestroyed(Ring ring, PlayerController? killer) { }

    public void AddCardAbility(OfferCard card) { }

    public void UpdateCardAbility(int cardId) { }

    public bool HasCardAbility(int cardId) => false;

    public OfferCard? GetGrantedCardData(int cardId) => null;

    public void PrematureExit() { }

    public List<Ring> OverlapCircleAll(Vector3 position, float radius) => [];

    /// <summary>
    /// The index is 0 even though nothing was found, so only the null result tells a miss.
    /// </summary>
    public Ring? OverlapCircleOne(Vector3 position, float radius, int start, out int index)
    {
        index = 0;
        return null;
    }

    public List<Ring> GetFirstRings(int count) => [];

    public List<Ring> GetAllRings() => [];

    public void GrowRing(float amount) { }

    public void StunRingShockwave(bool stun) { }

    public void StunRingLightingChain(bool stun) { }

    public void HitFirstRing(float multiplier, PlayerController? attacker) { }
}
