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
/// What the ticket shop needs to know of a mode. The mode fills it in once it has loaded: <c>TicketMode.Of(TicketShopKind.Dungeon).Ad =
/// tickets</c>.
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

    /// <summary>Currency of the mode's tickets.</summary>
    public string TicketKey { get; }

    /// <summary>Whether the player sees the mode in their list. Until then VIP gives keys instead of its tickets.</summary>
    public Func<bool> IsVisible { get; set; } = static () => false;

    /// <summary>Daily tickets for an ad; null if the shop only sells packs.</summary>
    public ITicketAd? Ad { get; set; }

    /// <summary>
    /// Called after a purchase with the product, its number of tickets and its price, for the mode's analytics and records.
    /// </summary>
    public Action<string, int, long>? Bought { get; set; }

    /// <summary>Called when the shop has closed by itself because the player now has tickets. The mode can then open its window.</summary>
    public Action? Restocked { get; set; }

    internal string NameKey { get; }

    internal IReadOnlyList<string> Packs { get; }

    internal TicketAccessPopup.Destination Destination { get; }

    internal string Icon => CurrencyIcons.Of(TicketKey);

    internal long Owned => Resolver.Need<IGlobalVariables>().GetCurrency(TicketKey);

    public static TicketMode Of(TicketShopKind kind) => Game.Shared<Shared>().ByKind[(int)kind];
}
