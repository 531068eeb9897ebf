/*
 * Answers questions about the home screen reward without contacting a host: no shortcut can be
 * added, no reward is pending, and IsDue is therefore false. Only the product lookup and the
 * stored time of the last reward depend on data.
 */
using System.Globalization;
using Spindrift.Shop;

namespace Spindrift.Engagement;

public enum HomeScreenShortcutReward
{
    None = 0,
    First = 1,
    Daily = 2,
}

/// <summary>Rewards for adding the game to the phone's home screen, and for each day on which it is opened from there.</summary>
public sealed class HomeScreenShortcut(IPrefs prefs) : HostReward(prefs, TutorialKey)
{
    public const string FirstRewardProduct = "tiktok_home_screen_first", DailyRewardProduct = "tiktok_home_screen_later",
        TutorialKey = "tt_hs_tut", LastRewardKey = "tt_hs_reward";

    public HomeScreenShortcutReward PendingReward => HomeScreenShortcutReward.None;

    public bool CanAddShortcut => false;

    /// <summary>
    /// Read once at construction, so later writes to the key do not show here. Missing or
    /// unreadable text gives null.
    /// </summary>
    public DateTime? LastRewardTime { get; } =
        DateTime.TryParse(prefs.GetString(LastRewardKey), StringTools.culture, DateTimeStyles.RoundtripKind, out var time) ? time : null;

    internal override bool IsDue => PendingReward != HomeScreenShortcutReward.None;

    /// <summary>
    /// Answers before it returns, so callers must set their own state first.
    /// </summary>
    public void AddShortcut(Action<bool>? onResult) => onResult?.Invoke(false);

    public ProductModel? GetProduct(HomeScreenShortcutReward reward) => Products.Named(reward switch
    {
        HomeScreenShortcutReward.First => FirstRewardProduct,
        HomeScreenShortcutReward.Daily => DailyRewardProduct,
        _ => null,
    });

    public IEnumerator Grant(HomeScreenShortcutReward reward) => NothingToGrant();
}
