/*
 * Runs the buttons under the offered cards and the advert for the bonus card. The counters belong
 * to UpgradeOfferManager: the handlers here lower them, and UpdateButton copies them to the
 * buttons each time GetRandomCardAndShow draws cards. Free and advert refreshes both end in
 * Refresh, which draws again, while taking all cards closes the window.
 */
using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.Meta;

/// <summary>The other actions on an offer: refreshing it, taking all cards, and claiming the bonus card.</summary>
public partial class UpgradeOffersWindow
{
    readonly PushButton m_refreshFreeButton = Button(), m_refreshAdsButton = Button(), m_obtainButton = Button();
    readonly RewardedButton _refreshAds, _obtainAds;
    readonly LateActions _actions = new();

    /// <summary>
    /// The buttons are wired here because field initializers cannot refer to instance methods such
    /// as PressRefreshFree.
    /// </summary>
    public UpgradeOffersWindow()
    {
        var free = m_refreshFreeButton;
        (free.Tones, free.Icon, free.HasPrice, free.Clicked) = (Tones.Second, Icons.Refresh, true, PressRefreshFree);
        _refreshAds = new RewardedButton(m_refreshAdsButton, AdPlacements.RefreshCards, OnCompleteRefreshReward);
        _obtainAds = new RewardedButton(m_obtainButton, AdPlacements.TakeAllCards, OnCompleteObtainReward);
    }

    public void ClaimBonusCard(Action success, Action failure) => Run(ClaimBonusCardCoroutine(success, failure));

    public bool IsBonusCardClaimReady(Action? ready) => RewardedManager.Instance?.HasReadyAds(AdPlacements.BonusCard, ready) ?? false;

    /// <summary>
    /// Leaves out inactive buttons. Layout must have run, since it gives the buttons their boxes.
    /// </summary>
    public IReadOnlyList<Rect> GetBottomActionRects()
    {
        PushButton[] actions = [m_obtainButton, m_refreshFreeButton, m_refreshAdsButton];
        return [.. actions.Where(static action => action.Object.Active).Select(static action => action.Object.Box!.OnScreen)];
    }

    static PushButton Button() => new() { TextSize = 50, NoteSize = 30, IconSize = 77 };

    void UpdateButton()
    {
        if (Offers is not { } counters) return;
        var isFree = counters.RefreshFreeCount > 0;
        // Both refresh buttons have the same place in the layout, so exactly one may be active.
        // With one free refresh left, a press lowers the count to 0, and the redraw swaps in the
        // advert button.
        m_refreshFreeButton.Object.ActiveSelf = m_refreshFreeButton.Interactable = isFree;
        m_refreshAdsButton.Object.ActiveSelf = !isFree;
        m_refreshFreeButton.Note = Loc.Format("remaining_attempts_times", counters.RefreshFreeCount);
        m_refreshAdsButton.Note = Loc.Format("remaining_attempts", counters.RefreshAdsCount, UpgradeOfferManager.AdRefreshesOfRun);
        m_obtainButton.Note = Loc.Format("remaining_attempts", counters.ObtainAllCount, UpgradeOfferManager.TakeAllsOfRun);
        _refreshAds.Offer(!isFree && counters.RefreshAdsCount > 0);
        _obtainAds.Offer(counters.ObtainAllCount > 0);
    }

    void PressRefreshFree()
    {
        if (_closing || Offers is not { RefreshFreeCount: > 0 } counters) return;
        Resolver.Find<IOfferAnalytics>()?.RefreshDeck();
        // Must come before Refresh, whose redraw reads the counter for the notes and the swap of
        // buttons.
        counters.RefreshFreeCount--;
        Refresh();
    }

    void OnCompleteRefreshReward()
    {
        if (Offers is { } counters) counters.RefreshAdsCount--;
        Refresh();
    }

    void Refresh()
    {
        if (_closing || !isVisible) return;
        GetRandomCardAndShow(useTopTier: true);
        Resolver.Find<IEventBus>()?.Send(GameplayEvents.CardRefreshUsed);
    }

    void OnCompleteObtainReward()
    {
        // Checked before the counter changes, so a reward that arrives while the window closes
        // uses up no attempt and grants no cards.
        if (_closing || !isVisible) return;
        if (Offers is { } counters) counters.ObtainAllCount--;
        InfinitePlaytestLog.Event("obtain_all")?.Write();
        foreach (var card in m_upgradeOfferCards) card.GetCard();
        CloseWindow();
        Resolver.Find<IEventBus>()?.Send(GameplayEvents.GetAll3CardsUsed);
    }

    IEnumerator ClaimBonusCardCoroutine(Action success, Action failure)
    {
        if (RewardedManager.Instance is not { } ads || RewardedManager.IsVipLimited(AdPlacements.BonusCard))
        {
            failure();
            yield break;
        }
        // The advert is requested once the popup's wait ends, whatever the player did there.
        if (Resolver.Find<ISkipitBalanceGate>() is { HasTickets: false, HasShownOfferThisCycle: false } gate && !AdLook.IsVip)
            yield return gate.OpenOfferPopup();
        // The index is -1 without a bonus card, which would be outside the array.
        var initiator = _bonusCardIndex >= 0 ? m_upgradeOfferCards[_bonusCardIndex].Object : m_obtainButton.Object;
        ads.ShowReported(AdPlacements.BonusCard, initiator, Claimed, failure);

        void Claimed()
        {
            // Comes before success: if that closes the window, Close goes on to call
            // ShowInterstitialBonus, which must find the cooldown already reset.
            InterstitialManager.Instance?.ResetBonusCooldown();
            success();
        }
    }
}
