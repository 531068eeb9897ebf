/*
 * Maps a currency code to an icon name by exact, case-sensitive match, with an empty string for
 * unknown codes. FlyingCurrency skips icons whose name finds no sprite.
 */
namespace Spindrift.Framework;

public static class CurrencyIcons
{
    public static string Of(string code) => code switch
    {
        Currency.Cash => Icons.Cash,
        Currency.Coins => Icons.Coin,
        Currency.Gems => Icons.Gem,
        Currency.Keys => Icons.Key,
        "infTicket" => Icons.TicketInfinite,
        "taTicket" => Icons.TicketTime,
        "dungeonTicket" => Icons.TicketDungeon,
        "duelTicket" => Icons.TicketDuel,
        "adsTicket" => Icons.Skipit,
        "exp" => Icons.Xp,
        "life" => Icons.Heart,
        _ => "",
    };
}
