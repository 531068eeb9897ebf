namespace Spindrift.Gameplay;

/// <summary>The upgrade buttons of a run and the stats that they show.</summary>
public interface IRunControls
{
    /// <summary>Switches the buttons on when play begins and off when it ends.</summary>
    void GameStartedActivete(bool active);

    /// <summary>Forgets the upgrades bought in the previous run.</summary>
    void ClearRunBoosts();

    /// <summary>Sets the cards' bonuses for the ball: damage, critical chance in percent, critical factor as a multiplier.</summary>
    void AddPowerValues(float cardDamageBonus, float cardCritChanceBonus, float cardCritFactorBonus);

    /// <summary>Sets the cards' bonuses for income: cash per hit, cash per ring, coins per ring.</summary>
    void AddIncomeValues(float cardCashIncomeBonus, float cardCashByRingBonus, float cardCoinsByRingBonus);

    void AddCard(OfferCard card);

    /// <summary>Updates the display after a card was upgraded.</summary>
    void UpdateCard();

    int GetDamageUpgradeLevel();

    int GetIncomeUpgradeLevel();
}
