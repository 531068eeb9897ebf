/*
 * Tests the four privilege offers: their daily claims, the length of the monthly card, the extras
 * they pay, their stored state and the window that sells them. The simpler tests drive
 * PrivilegesManager directly on a TestShop, while those about the window use a LobbyShop and open
 * it through the lobby button. Days pass by AdsGame.Wind, and the manager notices them only after
 * a recheck, so tests that wait for its change event play past RecheckSeconds first.
 */
using Spindrift.Lobby;
using Spindrift.Shop;
using static Spindrift.Shop.PrivilegeOffer;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

/// <summary>The offers, their days, and their window.</summary>
public sealed class VipTests
{
    const double Day = 24 * 3600;

    /// <summary>
    /// Resolved on each read, because every test starts a game of its own.
    /// </summary>
    internal static PrivilegesManager Vip => Resolver.Need<PrivilegesManager>();

    static SideButton LobbyButton => Find.First<VipLobbyIcon>()!.Object.Get<SideButton>()!;

    /// <summary>
    /// A clock set back by a day counts as another day too, just like one that moved forward.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void The_gift_comes_once_a_day_and_any_other_day_is_noticed(int days)
    {
        using var shop = new TestShop();
        var changes = 0;
        // An offer that is not owned cannot be claimed; the daily gift needs no purchase.
        Assert.False(Vip.Claim(AdFree, null));
        Assert.True(Vip.Claim(DailyGift, null));
        // Subscribed after the successful claim, so the count shows that a refused claim raises no
        // event and that the new day raises exactly one.
        Vip.Changed += () => changes++;
        Assert.False(Vip.Claim(DailyGift, null));
        Assert.Equal((300, 10, false, 0), (Has(Currency.Coins), Has(Currency.Keys), Vip.HasClaimable, changes));
        AdsGame.Wind(days * Day);
        shop.Play(PrivilegesManager.RecheckSeconds + 0.1f);
        Assert.Equal((true, 1), (Vip.HasClaimable, changes));
    }

    /// <summary>
    /// A token is worth 30 days. After 20 days 10 are left, and a second token makes 40; after 45
    /// days the card has ended, so the second starts a fresh 30. A started day counts in full: at
    /// 29.9 days the remaining 0.1 reads as 1, and at 30 it reads as 0.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 0, 60)]
    [InlineData(1, 20, 1, 40)]
    [InlineData(1, 45, 1, 30)]
    [InlineData(1, 29.9, 0, 1)]
    [InlineData(1, 30, 0, 0)]
    public void A_month_joins_a_running_card_or_begins_now(int first, double daysLater, int second, int daysLeft)
    {
        using var shop = new TestShop();
        Give(PrivilegeProducts.MonthlyToken, first);
        shop.Step();
        AdsGame.Wind(daysLater * Day);
        Give(PrivilegeProducts.MonthlyToken, second);
        shop.Step();
        // No token may be left over, because each one is used up when it becomes a month.
        Assert.Equal((daysLeft, daysLeft > 0, 0), (Vip.MonthlyDaysLeft, Vip.AutoRewards, Has(PrivilegeProducts.MonthlyToken)));
    }

    /// <summary>
    /// With no mode open the monthly offer pays 35 keys. Opening Infinite replaces 20 of them with
    /// 2 tickets, and opening Dungeon the other 15 with 1 ticket. The lifetime offer swaps its 10
    /// keys only for the Duel ticket, and AdFree has no extras at all.
    /// </summary>
    [Theory]
    [InlineData(Monthly, "UNI1 35")]
    [InlineData(Monthly, "infTicket 2, UNI1 15", TicketShopKind.Infinite)]
    [InlineData(Monthly, "infTicket 2, dungeonTicket 1", TicketShopKind.Infinite, TicketShopKind.Dungeon)]
    [InlineData(LifetimeGems, "UNI1 10", TicketShopKind.Infinite)]
    [InlineData(LifetimeGems, "duelTicket 1", TicketShopKind.Duel)]
    [InlineData(AdFree, "", TicketShopKind.Duel)]
    public void Keys_stand_in_for_the_tickets_of_modes_that_are_not_open(PrivilegeOffer offer, string extras, params TicketShopKind[] open)
    {
        using var shop = new TestShop();
        foreach (var kind in open) TicketMode.Of(kind).IsVisible = static () => true;
        Assert.Equal(extras, string.Join(", ", Vip.DailyExtras(offer).Select(static extra => $"{extra.Key} {extra.Value}")));
    }

    /// <summary>
    /// The last value fits in a long but lies beyond the largest DateTime, about 3.16e18 ticks, so
    /// it must count as a running month without being turned into a date.
    /// </summary>
    [Theory]
    [InlineData("{}", false)]
    [InlineData("no record", false)]
    [InlineData("""{"monthlyExpiresTicks":-5}""", false)]
    [InlineData("""{"monthlyExpiresTicks":9000000000000000000}""", true)]
    public void Whatever_comes_to_be_stored_is_read_and_a_claim_keeps_its_month(string stored, bool hasMonth)
    {
        using var shop = new TestShop();
        PersistentPrefsManager.Instance!.Set(PrivilegesManager.StateKey, stored);
        Assert.True(Vip.Claim(DailyGift, null));
        Assert.Equal(hasMonth, Vip.MonthlyActive);
        var day = PrivilegesManager.Today;
        // Only the end is compared, since the month's expiry stands before it and differs per
        // case. The claim marks the gift alone and leaves the other offers unclaimed.
        Assert.EndsWith($$""","dailyGiftClaimed":"{{day}}","adFreeClaimed":"","monthlyClaimed":"","lifetimeGemsClaimed":""}""",
            PersistentPrefsManager.Instance.Get(PrivilegesManager.StateKey));
    }

    [Fact]
    public void What_is_bought_in_the_window_can_be_claimed_at_once_and_all_with_one_button()
    {
        using var lobby = new LobbyShop();
        Assert.Equal("!", LobbyButton.Notice);
        var window = Open(lobby);
        // One word per row, in the order gift, monthly, ad-free, lifetime gems. The refused
        // purchase therefore leaves the third row at "Buy" below.
        Assert.Equal("Claim Buy Buy Buy", Actions());
        lobby.Pay(PrivilegeProducts.AdFree, "Refused");
        lobby.Pay(PrivilegeProducts.Monthly);
        lobby.Pay(PrivilegeProducts.LifetimeGems);
        lobby.Shop.Play(0.1f);
        Assert.Equal("Claim Claim Buy Claim", Actions());

        var all = window.Object.AllBelow<PushButton>(inactive: false).Single(static button => button.Object.Name == "ClaimAll");
        all.Click();
        lobby.Shop.Play(2);
        Assert.Equal(("Claimed Claimed Buy Claimed", false, ""), (Actions(), all.Interactable, LobbyButton.Notice));
        // The keys are 10 from the gift, 35 from the monthly offer and 10 from the lifetime one,
        // as no ticket mode is open.
        Assert.Equal((300, 100 + 500 + 10 + 20, 10 + 35 + 10), (Has(Currency.Coins), Gems, Has(Currency.Keys)));

        // After 31 days the 30-day card has ended and must be bought again, while the gift and the
        // lifetime offer can be claimed anew.
        AdsGame.Wind(31 * Day);
        lobby.Shop.Play(PrivilegesManager.RecheckSeconds + 0.1f);
        Assert.Equal("Claim Buy Buy Claim", Actions());

        // A row holds all its buttons and switches them on and off, so only the active one tells
        // its state.
        static string Actions() => string.Join(' ', Find.All<PrivilegeOfferRow>().SelectMany(static row => row.Object.Children)
            .Where(static child => child is { ActiveSelf: true, Name: "Buy" or "Claim" or "Claimed" }).Select(static child => child.Name));
    }

    [Fact]
    public void A_tab_closes_the_window_and_the_tickets_are_explained_once_when_a_mode_has_opened()
    {
        using var lobby = new LobbyShop();
        // Closed, open, and open again: the explanation comes only with the first window after the
        // mode has opened.
        foreach (var (isOpen, isExplained) in new[] { (false, false), (true, true), (true, false) })
        {
            TicketMode.Of(TicketShopKind.Dungeon).IsVisible = () => isOpen;
            Open(lobby);
            Assert.Equal(isExplained, LobbyShop.IsOpen<VipTicketsInfo>());
            Find.First<VipTicketsInfo>()?.HideWindow();
            BarController.Instance![LobbyTab.Home].Click();
            lobby.Shop.Play(0.5f);
            Assert.False(OpenPopups.Current.IsAnyOpen);
        }
    }

    [Fact]
    public void The_button_the_open_window_and_the_look_at_the_day_allocate_nothing()
    {
        using var lobby = new LobbyShop();
        Give(PrivilegeProducts.MonthlyToken, 1);
        Open(lobby);
        // The window's opening and the saving that follows the token allocate by themselves, so
        // both must be over before measuring.
        lobby.Shop.Play(6);
        lobby.Shop.Until(static () => !Saving.IsBusy);
        Assert.Equal(0, Garbage.Of(() => lobby.Shop.Game.Step(60)));
        Assert.Equal(0, Garbage.Of(static () => _ = (Vip.AutoRewards, Vip.HasClaimable, Vip.MonthlyDaysLeft, PrivilegesManager.Today)));
    }

    static PrivilegesPopup Open(LobbyShop lobby)
    {
        // Invokes the button's handler directly, then waits for the window to appear.
        LobbyButton.Clicked!();
        return lobby.Await<PrivilegesPopup>();
    }
}
