/*
 * Checks the card offers that a duel opens after five broken rings. The test runner makes a new
 * instance per test, so the constructor begins a fresh duel, with one ball slot and one trail
 * slot, and Dispose closes it. Offer reads the window open at that moment, and Carried lists the
 * cards granted in this duel.
 */
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Tools;
using static Spindrift.Tests.Duelist;

namespace Spindrift.Tests;

public sealed class DuelOfferTests : IDisposable
{
    readonly Duelist _player = new();

    public DuelOfferTests()
    {
        _player.Begin();
        UpgradeOfferManager.Instance!.BallSlot = UpgradeOfferManager.Instance.TrailSlot = 1;
    }

    static DuelUpgradeOffersWindow Offer => DuelUpgradeOffersWindow.Current!;

    static OfferCard[] Carried =>
        [.. CardsManager.Instance!.configCards.Select(card => Duel.GetGrantedCardData(card.cardID)).OfType<OfferCard>()];

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Four rings bring nothing, the fifth opens the offer. It must not block play: time keeps its
    /// pace and the damage button stays within reach while the cards are shown.
    /// </summary>
    [Fact]
    public void Every_fifth_ring_brings_cards_to_both_and_leaves_the_upgrades_free()
    {
        Break(4);
        Assert.False(DuelUpgradeOffersWindow.IsOpen);
        Break(1);
        Variables.SetCurrency(Currency.Cash, 10_000);
        _player.Until(static () => Offer.Cards[0].CanBePressed);
        Assert.Equal((1, 1), (Time.Scale, Find.First<DuelOpponentStatsView>()!.Cards));
        Assert.NotNull(Find.First<DuelOpponentPerkToast>()!.Showing);
        Assert.False(OpenPopups.Current.IsAnyOpen);
        Assert.Contains(Eyes.Targets(), static target => target.Object == ControlButtonController.Instance!.DamageButton.m_button.Object);
        Offer.Cards[0].PressButton();
        _player.Game.Play(0.6f);
        Assert.Single(Carried);
    }

    [Theory]
    [InlineData("closed")]
    [InlineData("next offer")]
    [InlineData("over")]
    public void An_offer_that_ends_without_a_choice_gives_one_card(string how)
    {
        Break(5);
        // Kept before the offer ends, since one case ends the duel too and the card is looked up
        // on the ball afterwards.
        var ball = Duel.m_player;
        if (how == "closed") Offer.HideWindow();
        else if (how == "next offer") Break(5);
        else Duel.PrematureExit();
        _player.Game.Play(0.4f);
        Assert.Single(CardsManager.Instance!.configCards, card => ball.HasCardAbility(card.cardID));
        Assert.Equal(how == "next offer", DuelUpgradeOffersWindow.IsOpen);
    }

    /// <summary>
    /// Six calls of each kind meet limits that hold for the whole duel: three draws cost 3, 5 and
    /// 7, two full sets 15 each, so 55 of 100 gems are left.
    /// </summary>
    [Fact]
    public void Gems_buy_three_new_draws_and_twice_all_cards_in_a_duel()
    {
        Variables.For("test").AddCurrency(Currency.Gems, 100 - Variables.GetCurrency(Currency.Gems), save: false);
        for (var offer = 0; offer < 3; offer++)
        {
            Break(5);
            Offer.Refresh();
            Offer.Refresh();
            Offer.ObtainAll();
            Offer.ObtainAll();
        }
        Assert.Equal(100 - 3 - 5 - 7 - 2 * 15, Variables.GetCurrency(Currency.Gems));
    }

    [Fact]
    public void The_slots_hold_and_the_cards_of_the_campaign_stay_as_they_are()
    {
        Break(5);
        // Sixty new offers press far more cards on the duel than its slots hold: one ball card and
        // one trail card stay, repeats raise a count above 5, and the campaign's own cards remain
        // unowned with a count of 1.
        for (var i = 0; i < 60; i++) Offer.RefreshWithNewOffer();
        Assert.Single(Carried, static card => card.cardConfig.cardSlot == UpgradeOfferCardSlot.BALL);
        Assert.Single(Carried, static card => card.cardConfig.cardSlot == UpgradeOfferCardSlot.TRAIL);
        Assert.Contains(Carried, static card => card.cardUpgradeCount > 5);
        Assert.All(UpgradeOfferManager.Instance!.GetOfferCardWeaponBalls()!,
            static card => Assert.Equal((false, 1, 0), (card.owned, card.cardUpgradeCount, card.cardUpgradeBase.Sum())));
    }
}
