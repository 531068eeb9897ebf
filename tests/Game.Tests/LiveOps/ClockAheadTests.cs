using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using static Spindrift.Tests.OfferPlay;
using static Spindrift.Tests.Season;
using static Spindrift.Tests.TestLeague;

namespace Spindrift.Tests;

public sealed class ClockAheadTests
{
    const int Days = 400;

    static DailyQuestsManager Quests => Resolver.Need<DailyQuestsManager>();

    [Fact]
    public void What_began_while_the_clock_was_a_year_ahead_takes_no_longer_than_usual()
    {
        var files = Player(level: 10);
        using (new TestShop(files)) Season.Wind(Days);
        using (Lobby())
        {
            Assert.True(Season.Pass.IsActive);
            Specials.GetSpecialOffer("spring_tide")!.userData.MarkTimerAsStarted();
            Chains.OnOfferBecameActive(Chains.GetOffer("lantern_sale")!, Now);
            League.ActivateBooster("manual");
            Assert.True(Quests.ClaimLoginCalendar());
            Season.Wind(-Days);
        }
        using var lobby = Lobby();
        var tide = Specials.GetSpecialOffer("spring_tide")!;
        Assert.Equal((true, tide.durationSeconds, "lantern_sale active"), (tide.userData.IsAvailable, tide.userData.RemainingTime, OfferPlay.Open));
        Assert.InRange(Chains.GetOffer("lantern_sale")!.Data.ExpirationTime - Now, OneDay - 60, OneDay);
        Assert.InRange(Season.Pass.Timer.TimeToStop, 1, 28 * OneDay);
        Assert.Equal(LeaderboardCycleManager.GetCycleId(LeaderboardCycleManager.GetUtcNow(), 7), League.ActiveCycleId);
        Assert.False(Quests.ClaimLoginCalendar());
        Season.Wind(1);
        Assert.True(Quests.ClaimLoginCalendar());

        TestShop Lobby()
        {
            var shop = new TestShop(files, scene: LobbyContext.Name);
            shop.Until(static () => Manager.TriedActivateEvents);
            shop.Play(0.5f);
            return shop;
        }
    }
}
