using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Chooses the chest shown for a reward. Chests get finer along a track, and the finest repeats.</summary>
public static class BattlePassChestsProvider
{
    const int showChestIfModsGreater = 1;

    static readonly string[] simpleChests = [Icons.ChestCommon, Icons.ChestRare], goldChests = [Icons.ChestRare, Icons.ChestEpic];

    public static bool IsChest(SimpleSinglePlayerEvent.RewardSettings settings) => settings.Product?.Gives().Count > showChestIfModsGreater;

    public static string ChestFor(BattlePassEvent pass, int index, bool isGold)
    {
        var (track, chests) = isGold ? (pass.GoldRewardSettings, goldChests) : (pass.SimpleRewardSettings, simpleChests);
        return chests[Math.Min(track.Take(index).Count(IsChest), chests.Length - 1)];
    }
}
