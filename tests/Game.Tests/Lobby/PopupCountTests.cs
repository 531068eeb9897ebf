using Spindrift.AdOffers;
using Spindrift.Engagement;
using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using Spindrift.Modes;
using Spindrift.Offers;
using Spindrift.Shop;

namespace Spindrift.Tests;

public class PopupCountTests
{
    /// <summary>Days of March 2026. The season of the pass ends on Monday the 30th, as does a week and a race.</summary>
    const int Wednesday = 4, Saturday = 7, AfterSeason = 30;

    [Theory]
    [InlineData(1, Wednesday, true)]
    [InlineData(1, Saturday, false)]
    [InlineData(2, Wednesday, false)]
    [InlineData(2, Saturday, true)]
    [InlineData(3, Wednesday, true)]
    [InlineData(3, Saturday, false)]
    public void Popups_pile_up_neither_in_the_first_hour_nor_in_a_month_of_returns_and_none_is_lost(int cohort, int firstDay, bool claims)
    {
        using var player = new Regular(cohort) { Claims = claims };
        player.Launch(March(firstDay, hour: 10));
        while (Regular.Runs < 40) player.Run(wins: Regular.Runs % 3 == 1 || Regular.Runs is < 16 and > 1 && Regular.Runs % 3 == 2);
        Assert.Empty(player.Stays[0].Windows);
        Assert.All(player.Stays, static stay => Assert.True(stay.Windows.Count <= 1, $"{stay}"));
        Came(player.Stays, typeof(DailyQuestsUnlockedScreen), typeof(UpgradeOfferPopup), typeof(BattlePassEventStartPopup),
            typeof(OfferPopup), typeof(NoAdsPopup), typeof(InfiniteUnlockedPopup), typeof(RatingScreen), typeof(TimeAttackUnlockedPopup));

        // Both buttons wait for the first break, and that of an offer for its popup.
        Assert.All([NoAdsLobbyScenarioItem.NO_ADS, AdLobbyScenarioItem.AD, "lantern_sale"],
            static name => Assert.NotNull(Resolver.Need<LobbyIconContainerManager>().GetIcon(name)));

        foreach (var day in (int[])[8, 9, 14, 16, 21, 23, 28, 29]) Return(player, day, runs: 2);
        var before = player.Stays.Count;
        Return(player, AfterSeason, runs: 14);
        Came(player.Stays[before..], typeof(BattlePassEndPopup), typeof(BattlePassEventStartPopup),
            typeof(InfiniteSummaryPopup), typeof(TimeAttackSummaryPopup), typeof(DuelSummaryPopup));
        Return(player, AfterSeason + 7, runs: 2);
        Came(player.Stays, typeof(WeeklyResultsPanel), typeof(SkyRaceStartPopup));
        Assert.All(player.Stays, static stay => Assert.True(stay.Windows.Count <= (stay.IsArrival ? 3 : 2), $"{stay}"));

        // This lobby has had its popup, and others wait. What the player has asked for comes all the same.
        Resolver.Need<DuelTable>().ReturnToWindowPending = true;
        Resolver.Need<LobbyIdleScenario>().LookAgain();
        player.CloseWhatOpens(isArrival: false);
        Came(player.Stays[^1..], typeof(DuelWindow));
    }

    static DateTimeOffset March(int day, int hour) => new DateTimeOffset(2026, 3, 1, hour, 0, 0, TimeSpan.Zero).AddDays(day - 1);

    static void Return(Regular player, int day, int runs)
    {
        Regular.PlayModes();
        player.Launch(March(day, hour: 18));
        for (var run = 1; run <= runs; run++) player.Run(wins: run % 2 == 1);
    }

    static void Came(List<Regular.Stay> stays, params Type[] windows) => Assert.All(windows, window =>
        Assert.True(stays.Exists(stay => stay.Windows.Contains(window.Name)), $"No {window.Name} in\n{string.Join('\n', stays)}"));
}
