/*
 * Turns the cards taken in a run into ability objects on the ball, and keeps the bonuses that they
 * grant. Adding a card makes an object from the template at the card's id, starts its ability and
 * lists it; upgrades, lookups and the reset then work through that list. Damage and income bonuses
 * take one of two ways: the player's go to the shared stats in GameManager and to the HUD, the
 * duel bot's stay in fields of this ball. The number of ball skins decides whether the plain ball
 * is visible.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The abilities of the ball and their bonuses.</summary>
public sealed partial class PlayerController
{
    internal const int FirstSkinOrder = 2;
    const int LaterSkinOrder = 10;
    const float LaterSkinScale = 0.75f;

    readonly List<CardAbility> _activeAbilities = new(8);
    /// <summary>
    /// They only rise until the reset, and tell the first skin or trail from later ones.
    /// </summary>
    int _ballSkinCount, _trailSkinCount;
    /// <summary>
    /// Multipliers, so 1 means no bonus. They are kept per ball because the stats in GameManager
    /// belong to the player.
    /// </summary>
    float _duelBotDamageCardBonus = 1, _duelBotIncomeCardBonus = 1;
    float _cardGainXPBonus;
    LearningAbility? _learningAbility;

    public float DuelBotIncomeCardBonus => _duelBotIncomeCardBonus;

    /// <summary>The bonus of the ability that hits on every bounce.</summary>
    public float CardBounceDamageBonus { get; private set; }

    /// <summary>The additional damage that frozen rings take.</summary>
    public float FragilityBonus { get; private set; }

    public float DeepFreezeBonus { get; private set; }

    /// <summary>
    /// Summed anew on each read; 0 without abilities.
    /// </summary>
    public float AbilitiesDps
    {
        get
        {
            var sum = 0f;
            foreach (var ability in _activeAbilities) sum += ability.CalculateDPS();
            return sum;
        }
    }

    public void AddCardAbility(OfferCard card)
    {
        // An id outside the array and an empty entry both give null, so such a card is logged and
        // leaves the ball unchanged.
        if (m_cardAbilities.ElementAtOrDefault(card.cardConfig.cardID) is not { } template)
        {
            Log.Error($"No ability belongs to card {card.cardConfig.cardID} \"{card.cardConfig.cardName}\"", this);
            return;
        }
        var made = template();
        // Checked before the object joins the ball, so a template without an ability throws with
        // no counter or list changed.
        var ability = made.Get<CardAbility>() ?? throw new InvalidOperationException($"{made.Name} holds no ability");
        Object.Add(made);
        // The counter rises only for trail cards. The first trail keeps its position, and later
        // ones all go to z = 0.5.
        if (card.cardConfig.cardSlot == UpgradeOfferCardSlot.TRAIL && _trailSkinCount++ > 0) made.Position = new Vector3(0, 0, 0.5f);
        if (card.cardConfig.cardSlot == UpgradeOfferCardSlot.BALL)
        {
            var isFirst = _ballSkinCount++ == 0;
            // The factor applies once to the new object, so a third skin is as small as a second:
            // 0.75 of its own scale.
            if (!isFirst) made.Scale *= LaterSkinScale;
            ability.SetOrder(isFirst ? FirstSkinOrder : LaterSkinOrder);
        }
        ability.Init(this, card);
        _activeAbilities.Add(ability);
        // Needs the skin count raised above: the first ball skin hides the plain ball.
        ShowBaseImage();
        if (!IsDuelBot) UpdateAbilitiesDamage();
    }

    /// <summary>Updates the ability of a card that was upgraded.</summary>
    public void UpdateCardAbility(int cardId)
    {
        foreach (var ability in _activeAbilities)
            if (ability.CardId == cardId) ability.UpdateParametersValue();
        if (!IsDuelBot) UpdateAbilitiesDamage();
    }

    public bool HasCardAbility(int cardId) => GetCardData(cardId) != null;

    /// <summary>
    /// Returns the card of the first ability with this id, or null if there is none.
    /// </summary>
    public OfferCard? GetCardData(int cardId)
    {
        foreach (var ability in _activeAbilities)
            if (ability.CardId == cardId) return ability.Card;
        return null;
    }

    public void ResetCardAbilities()
    {
        // The objects are reached through the list, so they are destroyed before it is cleared.
        foreach (var ability in _activeAbilities) ability.Object.Destroy();
        _activeAbilities.Clear();
        _learningAbility = null;
        _ballSkinCount = _trailSkinCount = 0;
        _cardGainXPBonus = CardBounceDamageBonus = FragilityBonus = DeepFreezeBonus = 0;
        // Clears the override, so that bounces use the tuning's boost and the cap without an
        // addition.
        UpdateBallSpeed(accelerate: false, 0, 0);
        if (IsDuelBot) _duelBotDamageCardBonus = _duelBotIncomeCardBonus = 1;
        else GameManager.s_damageCardBonus = GameManager.s_cashIncomeCardBonus = 1;
        ShowBaseImage();
        if (!IsDuelBot) UpdateAbilitiesDamage();
    }

    /// <summary>Sets the bonuses for damage, critical chance and critical factor, all in percent.</summary>
    public void UpdatePlayerPowerBonus(float damage, float critChance, float critFactor)
    {
        if (IsDuelBot)
        {
            // Replaces the earlier bonus instead of adding to it: 25 gives 1.25, and 10 after that
            // gives 1.1.
            _duelBotDamageCardBonus = 1 + damage / 100;
            return;
        }
        GameManager.s_damageCardBonus = 1 + damage / 100;
        Guarded.On(RunHud.Controls, c => c.AddPowerValues(damage, critChance, 1 + critFactor / 100));
    }

    /// <summary>Sets the bonuses for income: cash per hit in percent, cash and coins per ring as amounts.</summary>
    public void UpdatePlayerIncomeBonus(float hitCash, float cashByRing, float coinsByRing)
    {
        if (IsDuelBot)
        {
            _duelBotIncomeCardBonus = 1 + hitCash / 100;
            return;
        }
        GameManager.s_cashIncomeCardBonus = 1 + hitCash / 100;
        Guarded.On(RunHud.Controls, c => c.AddIncomeValues(hitCash, cashByRing, coinsByRing));
    }

    public void UpdatePlayerBounceBonus(float bonus) => CardBounceDamageBonus = bonus;

    public void UpdatePlayerLearningBonus(LearningAbility ability, float experience)
    {
        _learningAbility = ability;
        _cardGainXPBonus = experience;
    }

    /// <summary>Returns the experience including the bonus of the learning ability.</summary>
    public float ApplyLearningBonus(float experience)
    {
        // Without a living learning ability the experience stays as it is, whatever bonus is still
        // stored.
        if (_learningAbility.Live() is not { } learning) return experience;
        // With a bonus of 20, 50 experience gives 10 extra: the ability records 10 and the caller
        // gets 60.
        var extra = _cardGainXPBonus * experience / 100;
        learning.AccumulationEffectiveValue(extra);
        return experience + extra;
    }

    public void UpdatePlayerFragilityBonus(float fragility, float deepFreeze)
    {
        FragilityBonus = fragility;
        DeepFreezeBonus = deepFreeze;
    }

    void ShowBaseImage()
    {
        if (m_baseImage.Live() is { } picture) picture.Enabled = _ballSkinCount == 0;
    }

    void UpdateAbilitiesDamage()
    {
        Guarded.On(RunHud.DamageCounter, _activeAbilities, static (counter, abilities) =>
        {
            // One value per ability, in the order in which the cards were added.
            counter.UpdateAbiliyiesDamage([.. abilities.Select(static ability => ability.CalculateDPS())]);
            counter.UpdateCounterDPS();
        });
    }
}
