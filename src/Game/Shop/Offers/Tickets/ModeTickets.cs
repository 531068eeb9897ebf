namespace Spindrift.Shop;

/// <summary>Ticket currencies of the modes, and whether the player can use them yet.</summary>
public static class ModeTickets
{
    public const string Infinite = "infTicket", TimeAttack = "taTicket", Dungeon = "dungeonTicket", Duel = "duelTicket";

    /// <summary>Whether the mode of a ticket is open. If it is closed or missing, rewards give keys instead of its tickets.</summary>
    public static bool IsOpen(string ticket) => TicketMode.Of(ticket switch
    {
        Infinite => TicketShopKind.Infinite,
        TimeAttack => TicketShopKind.TimeAttack,
        Dungeon => TicketShopKind.Dungeon,
        Duel => TicketShopKind.Duel,
        _ => throw new ArgumentException($"\"{ticket}\" is no ticket", nameof(ticket)),
    }).IsVisible();
}
