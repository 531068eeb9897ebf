namespace Spindrift.Modes;

/// <summary>What a won run has paid.</summary>
/// <param name="ChestView">"bronze", "silver" or "gold".</param>
public sealed record DungeonRewardGrant(string ChestView, List<PrizeInformation> Prizes, int RiskKeys, int WeeklyPoints);

/// <summary>A win pays the chest of its difficulty, keys for the risk that was taken, and points of the week.</summary>
public sealed class DungeonRewards(DungeonManager manager)
{
    public const string KeysCurrency = Currency.Keys, CoinsCurrency = Currency.Coins, GemsCurrency = Currency.Gems;

    public static string ToChestView(string chest) => ModeChest.ToView(chest);

    public static ChestType ToChestType(string chest) => ModeChest.ToType(chest);

    /// <summary>Null unless the run was won. All of it changes within this frame, so one save has it.</summary>
    public DungeonRewardGrant? Grant(DungeonRunSession? run)
    {
        if (run is not { IsWon: true }) return null;
        var config = manager.Config;
        var chest = config.GetDifficulty(run.Difficulty).Chest;
        var grant = new DungeonRewardGrant(
            ToChestView(chest), ModeChest.Grant(chest), run.RiskPoints * config.RiskKeys, config.WeeklyPoints);
        if (grant.RiskKeys > 0) Resolver.Need<IGlobalVariables>().AddCurrency(KeysCurrency, grant.RiskKeys, save: true);
        manager.RefreshPeriod();
        manager.Progress.RecordWin(grant.WeeklyPoints);
        return grant;
    }
}
