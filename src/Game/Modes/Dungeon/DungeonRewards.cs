namespace Spindrift.Modes;

/// <summary>The reward paid for a won run.</summary>
/// <param name="ChestView">Either "bronze", "silver" or "gold".</param>
public sealed record DungeonRewardGrant(string ChestView, List<PrizeInformation> Prizes, int RiskKeys, int WeeklyPoints);

/// <summary>Pays the rewards of won runs: the chest of the difficulty, keys for dangerous routes, and weekly points.</summary>
public sealed class DungeonRewards(DungeonManager manager)
{
    public const string KeysCurrency = Currency.Keys, CoinsCurrency = Currency.Coins, GemsCurrency = Currency.Gems;

    public static string ToChestView(string chest) => ModeChest.ToView(chest);

    public static ChestType ToChestType(string chest) => ModeChest.ToType(chest);

    /// <summary>Pays the reward within this frame, so that everything is saved together. Null if the run was not won.</summary>
    public DungeonRewardGrant? Grant(DungeonRunSession? run)
    {
        if (run is not { IsWon: true }) return null;
        var config = manager.Config;
        var chest = config.GetDifficulty(run.Difficulty).Chest;
        var grant = new DungeonRewardGrant(
            ToChestView(chest), ModeChest.Grant(chest), run.RiskPoints * config.RiskKeys, config.WeeklyPoints);
        if (grant.RiskKeys > 0) Resolver.Need<IGlobalVariables>().For("dungeon").AddCurrency(KeysCurrency, grant.RiskKeys, save: true);
        manager.RefreshPeriod();
        manager.Progress.RecordWin(grant.WeeklyPoints);
        return grant;
    }
}
