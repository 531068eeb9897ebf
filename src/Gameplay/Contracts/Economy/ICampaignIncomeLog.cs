namespace Spindrift.Gameplay;

public interface ICampaignIncomeLog
{
    /// <summary>Records the coins that a won campaign level brought, before purchased multipliers.</summary>
    void RecordLevelIncome(float rawCoins);
}
