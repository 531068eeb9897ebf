/*
 * Holds fixed lowercase strings for screen actions and currency names as compile-time constants,
 * so a changed value reaches another assembly only once that assembly is compiled again.
 */
namespace Spindrift.Dormant;

public static class ScreenActionPresets
{
    public const string Close = "close", Store = "store", Meta = "meta", Settings = "settings", NoAds = "no_ads", Claim = "claim",
        Continue = "continue", GetMoney = "get_money", GetRewarded = "get_rewarded", LoseIt = "lose_it", Open = "open",
        OpenZone = "open_zone", ScrollPages = "scroll_pages", SelectWeapon = "select_weapon", TryAgain = "try_again",
        VibrationOn = "vibration_on", VibrationOff = "vibration_off";
}

public static class CurrencyNamePresets
{
    public const string Coins = "coins", Dollars = "dollars", Diamonds = "diamonds", Banknotes = "banknotes", Stars = "stars",
        Hammers = "hammers";
}
