/*
 * Checks the lobby's shortcut icon and reward screens when no host answers, and how a stored claim
 * time is judged. The first test adds the furnishings to a full shop and opens the screens by
 * hand, since nothing may open them by itself. The second only writes the stored text and reads
 * IsClaimedToday.
 */
using Spindrift.App;
using Spindrift.Engagement;
using Spindrift.Lobby;
using static Spindrift.Tests.LobbyShop;

namespace Spindrift.Tests;

public sealed class HostRewardTests
{
    [Fact]
    public void Without_a_host_nothing_shows_by_itself_and_a_claim_gives_nothing()
    {
        using var shop = new TestShop(scene: LobbyContext.Name, features: [.. FeatureList.All(), new Furnishing()]);
        shop.Play(1);
        // The search includes inactive objects because the icon is expected to be hidden.
        var icon = shop.Game.Game.Root.AllBelow<HomeScreenShortcutIcon>(inactive: true).Single();
        Assert.False(icon.Object.ActiveSelf || OpenPopups.Current.IsAnyOpen);

        icon.OnClick();
        // The second click must not queue another screen: once the intro has hidden, nothing is
        // open.
        icon.OnClick();
        shop.Until(IsOpen<HomeScreenShortcutScreen>);
        var intro = Find.First<HomeScreenShortcutScreen>()!;
        intro.Add();
        Assert.True(intro.IsHiding);
        shop.Play(2);
        Assert.False(OpenPopups.Current.IsAnyOpen);

        for (var showing = 0; showing < 2; showing++)
        {
            var isClosed = false;
            icon.Popups.ShowReward(() => isClosed = true);
            shop.Until(IsOpen<HomeScreenRewardScreen>);
            shop.Play(1.5f);
            var reward = Find.First<HomeScreenRewardScreen>()!;
            Assert.Single(Words(reward.Object), "500");
            // The screen offers 500, but the claim only closes it and runs the callback. The
            // second round shows that it can be opened again, still without a coin.
            reward.Claim();
            shop.Until(() => isClosed);
        }
        Assert.Equal(0, TestShop.Has(Currency.Coins));
    }

    /// <summary>
    /// Text that is no number, a negative one and one beyond the range of DateTime count as not
    /// claimed and throw nothing. The last two values are 600,000,000 ticks apart, one minute, so
    /// midnight alone decides between them.
    /// </summary>
    [Theory]
    [InlineData("soon", false)]
    [InlineData("-1", false)]
    [InlineData("9000000000000000000", false)]
    [InlineData("639080063400000000", false)]       // 1 March, 23:59
    [InlineData("639080064000000000", true)]
    public void A_claim_counts_for_its_local_day(string stored, bool isToday)
    {
        using var shop = new TestShop();
        Resolver.Need<IPrefs>().SetString(RevisitFromProfile.LastClaimKey, stored);
        Assert.Equal(isToday, Resolver.Need<RevisitFromProfile>().IsClaimedToday);
    }

    sealed class Furnishing : Feature
    {
        public override void AddTo(LobbyLayers lobby) => HostRewardsFeature.Furnish(lobby);
    }
}
