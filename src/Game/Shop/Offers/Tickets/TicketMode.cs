using Spindrift.PlayerData;

namespace Spindrift.Shop;

public enum TicketShopKind
{
    Duel = 0,
    Infinite = 1,
    TimeAttack = 2,
    Dungeon = 3,
}

/// <summary>
/// What the ticket shop knows of a mode. The mode adds its part when it has loaded:
/// <c>TicketMode.Of(TicketShopKind.Dungeon).Ad = tickets</c>.
/// </summary>
public sealed class TicketMode
{
    sealed class Shared
    {
        public readonly TicketMode[] ByKind =
        [
            new(ModeTickets.Duel, "tickets_duel", ShopProducts.DuelTickets, TicketAccessPopup.Destination.Duel),
            new(ModeTickets.Infinite, "tickets_infinite", ShopProducts.InfiniteTickets, TicketAccessPopup.Destination.Infinite),
            new(ModeTickets.TimeAttack, "tickets_time_attack", ShopProducts.TimeAttackTickets, TicketAccessPopup.Destination.TimeAttack),
            new(ModeTickets.Dungeon, "tickets_dungeon", ShopProducts.DungeonTickets, TicketAccessPopup.Destination.Dungeon),
        ];
    }

    TicketMode(string ticketKey, string nameKey, IReadOnlyList<string> packs, TicketAccessPopup.Destination destination) =>
        (TicketKey, NameKey, Packs, Destination) = (ticketKey, nameKey, packs, destination);

    /// <summary>The currency of its tickets.</summary>
    public string TicketKey { get; }

    /// <summary>The player has the mode in their list. Until then, VIP gives keys in place of its tickets.</summary>
    public Func<bool> IsVisible { get; set; } = static () => false;

    /// <summary>Without it the shop only has packs.</summary>
    public ITicketAd? Ad { get; set; }

    /// <summary>For the mode's analytics and records: the product, its tickets and its price.</summary>
    public Action<string, int, long>? Bought { get; set; }

    /// <summary>The shop has closed by itself, since the player has their tickets: the moment to bring up the mode's window.</summary>
    public Action? Restocked { get; set; }

    internal string NameKey { get; }

    internal IReadOnlyList<string> Packs { get; }

    internal TicketAccessPopup.Destination Destination { get; }

    internal string Icon => CurrencyIcons.Of(TicketKey);

    internal long Owned => Resolver.Need<IGlobalVariables>().GetCurrency(TicketKey);

    public static TicketMode Of(TicketShopKind kind) => Game.Shared<Shared>().ByKind[(int)kind];
}
