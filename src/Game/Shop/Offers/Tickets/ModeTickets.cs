namespace Spindrift.Shop;

/// <summary>The tickets of the modes, and whether the player has any use for them yet.</summary>
public static class ModeTickets
{
    public const string Infinite = "infTicket", TimeAttack = "taTicket", Dungeon = "dungeonTicket", Duel = "duelTicket";

    /// <summary>As the mode has told the ticket shop. While it is closed, or not there, rewards pay keys in place of its tickets.</summary>
    public static bool IsOpen(string ticket) => TicketMode.Of(ticket switch
    {
        Infinite => TicketShopKind.Infinite,
        TimeAttack => TicketShopKind.TimeAttack,
        Dungeon => TicketShopKind.Dungeon,
        Duel => TicketShopKind.Duel,
        _ => throw new ArgumentException($"\"{ticket}\" is no ticket", nameof(ticket)),
    }).IsVisible();
}
