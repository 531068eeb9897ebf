/*
 * Names the currencies of duels and decides from the ticket balance whether the player may enter.
 */
using Spindrift.Shop;

namespace Spindrift.Modes;

public static class DuelEconomy
{
    public const string TicketKey = ModeTickets.Duel, RewardCurrencyKey = Currency.Coins;
    public const int EntryTickets = 1;

    public static long Tickets(IGlobalVariables globalVariables) => globalVariables.GetCurrency(TicketKey);

    /// <summary>
    /// Enough only while EntryTickets is 1.
    /// </summary>
    public static bool CanEnter(IGlobalVariables globalVariables) => Tickets(globalVariables) > 0;
}
