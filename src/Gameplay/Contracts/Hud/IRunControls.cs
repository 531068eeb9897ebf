namespace Spindrift.Gameplay;

/// <summary>The upgrade buttons of a run with everything around them.</summary>
public interface IRunControls
{
    /// <summary>Switches the buttons on when play begins and off when it ends.</summary>
    void GameStartedActivete(bool active);

    /// <summary>Forgets the upgrades bought in the run before.</summary>
    void ClearRunBoosts();

    /// <summary>Card bonuses of the ball: damage, critical chance in percent, critical factor as a multiplier.</summary>
    void AddPowerValues(float cardDamageBonus, float cardCritChanceBonus, float cardCritFactorBonus);

    /// <summary>Card bonuses of the income: cash per hit, cash per ring, coins per ring.</summary>
    void AddIncomeValues(float cardCashIncomeBonus, float cardCashByRingBonus, float cardCoinsByRingBonus);

    void AddCard(OfferCard card);

    /// <summary>A card was upgraded.</summary>
    void UpdateCard();

    int GetDamageUpgradeLevel();

    int GetIncomeUpgradeLevel();
}
