using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>A paid reward of a mode, as shown by the popup.</summary>
public sealed class InfiniteRewardGrant
{
    public const string DuelMode = "duel", DungeonMode = "dungeon", TimeAttackMode = "time_attack";

    public string Chest = "";

    /// <summary>The mode's name; empty for Infinite.</summary>
    public string Mode = "";
    public int Place;

    /// <summary>The contents of the chest.</summary>
    public List<PrizeInformation> Prizes = [];

    /// <summary>Keys, including those paid in place of tickets.</summary>
    public int Keys;
    public int DuelTickets, DungeonTickets, ReplacedDungeonTickets, ReplacedDuelTickets, TimeAttackTickets, ReplacedTimeAttackTickets;

    /// <summary>Gems, without those in the chest.</summary>
    public int Gems;

    /// <summary>The lines above the chest; empty for the name of the chest and the place.</summary>
    public string Title = "", Subtitle = "";

    /// <summary>A second button that closes the popup too: its text, and what is called before that.</summary>
    public (string Text, Action Pressed)? Again;

    /// <summary>What a claim would pay now, without the chest's contents. Both texts and claims use this, so they always agree.</summary>
    public static InfiniteRewardGrant Preview(InfinitePlaceReward reward, DailyConfig config)
    {
        var grant = new InfiniteRewardGrant { Chest = reward.Chest, Keys = reward.Keys, Gems = reward.Gems };
        Split(ModeTickets.Dungeon, reward.DungeonTickets, config.DungeonTicketKeys, ref grant.DungeonTickets,
            ref grant.ReplacedDungeonTickets);
        Split(ModeTickets.Duel, reward.DuelTickets, config.DuelTicketKeys, ref grant.DuelTickets, ref grant.ReplacedDuelTickets);
        Split(ModeTickets.TimeAttack, reward.TimeAttackTickets, config.DungeonTicketKeys, ref grant.TimeAttackTickets,
            ref grant.ReplacedTimeAttackTickets);
        return grant;

        void Split(string ticket, int count, int keysEach, ref int kept, ref int replaced)
        {
            if (count <= 0) return;
            if (ModeTickets.IsOpen(ticket)) kept = count;
            else (replaced, grant.Keys) = (count, grant.Keys + count * keysEach);
        }
    }

    /// <summary>Everything except the chest, in display order.</summary>
    public IReadOnlyList<InfiniteTicketReward> Goods() => Array.FindAll<InfiniteTicketReward>(
    [
        new(Currency.Keys, Keys), new(Currency.Gems, Gems), new(ModeTickets.Duel, DuelTickets),
        new(ModeTickets.Dungeon, DungeonTickets), new(ModeTickets.TimeAttack, TimeAttackTickets),
    ], static good => good.Amount > 0);
}
