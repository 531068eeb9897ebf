/*
 * Runs two rewarded-ad offers, for damage and for income, on one shared cooldown, one count per
 * run and one display timer. Prepare starts a run. ShowDamageOffer and ShowIncomeOffer only make
 * requests, which Show drops unless its conditions hold. A click leads to Claim, which asks for
 * the ad and grants the levels in its callback, while Update runs the timers and hides an offer
 * that nobody took.
 */
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Offers free upgrade levels for an ad from time to time, to a player who is about to be crushed and far from being able to pay.
/// </summary>
public sealed class RewardedOfferAddLevels : Component
{
    public const string DamagePlacement = "damage_boost_levels", IncomePlacement = "income_boost_levels";

    const int FewestOffers = 2, MostOffers = 4;

    /// <summary>Seconds until the next offer can appear.</summary>
    const float AfterStart = 90, AfterOffer = 100, AfterClaim = 120, WithoutAds = 5;

    const float ShownFor = 10;

    /// <summary>The largest radius of the innermost ring at which offers appear.</summary>
    const float TightRing = 1.8f;

    /// <summary>The offers beside the upgrade buttons. A click claims one.</summary>
    public required PushButton m_damageOffer, m_incomeOffer;

    bool _pausedForDuel, _isWatching;
    /// <summary>
    /// _offeredLevels is fixed when an offer appears, so the grant matches the number in the
    /// button's text even if FreeLevels has changed since.
    /// </summary>
    int _offersLeft, _offeredLevels;
    float _cooldown, _shownFor;

    public void SetPausedForDuel(bool paused) => _pausedForDuel = paused;

    /// <summary>Resets the offers for a new run.</summary>
    public void Prepare()
    {
        Hide();
        _offersLeft = Dice.Range(FewestOffers, MostOffers + 1);
        _cooldown = AfterStart;
    }

    public void ShowDamageOffer() => Show(m_damageOffer, ControlButtonController.Instance?.DamageButton, DamagePlacement);

    public void ShowIncomeOffer() => Show(m_incomeOffer, ControlButtonController.Instance?.IncomeButton, IncomePlacement);

    protected override void Wake()
    {
        m_damageOffer.Clicked += () => Claim(m_damageOffer, DamagePlacement, hud => hud.AddDamageBoost(_offeredLevels));
        m_incomeOffer.Clicked += () => Claim(m_incomeOffer, IncomePlacement, hud => hud.AddIncomeBoost(_offeredLevels));
        Hide();
    }

    protected override void Enable() => LevelManager.OnLevelStopAction += Hide;

    protected override void Disable() => LevelManager.OnLevelStopAction -= Hide;

    protected override void Update()
    {
        // The cooldown also runs while an offer is visible. AfterOffer counts from its appearance,
        // so an offer that is ignored for its 10 seconds leaves 90 to wait.
        if (_cooldown > 0) _cooldown -= Time.Delta;
        // The display timer stands still while an ad is watched. After a failure the offer stays
        // for the seconds it had left.
        if (_shownFor <= 0 || _isWatching) return;
        _shownFor -= Time.Delta;
        if (_shownFor <= 0) Hide();
    }

    void Show(PushButton offer, BarLevelBoostsButton? upgrade, string placement)
    {
        if (upgrade is null || _pausedForDuel || _cooldown > 0 || _offersLeft <= 0 || offer.Object.ActiveSelf) return;
        if (LevelManager.Instance is not { } run || run.GetFirstRingsScale() > TightRing) return;
        // Comparing with true also covers a missing manager, which gives null. This exit uses up
        // no offer and only delays the next attempt by 5 seconds.
        if (Resolver.Find<IRewardedManager>()?.HasReadyAds(placement, null) != true)
        {
            _cooldown = WithoutAds;
            return;
        }
        _offersLeft--;
        _cooldown = AfterOffer;
        _shownFor = ShownFor;
        _offeredLevels = upgrade.FreeLevels;
        offer.Text = Loc.Format("free_levels_n", _offeredLevels);
        offer.Note = upgrade.m_button.Title;
        offer.ShowAd(isReady: true);
        offer.Object.ActiveSelf = true;
        offer.Object.PopIn();
    }

    void Claim(PushButton offer, string placement, Action<ControlButtonController> grant)
    {
        // Disabled before the ad is requested, so that a second click cannot request another one.
        // Failed enables the button again.
        offer.Interactable = false;
        _isWatching = true;
        Resolver.Find<IOfferAnalytics>()?.RewardAdsStarted(placement);
        Resolver.Find<IRewardedManager>()?.ShowRewarded(placement, offer.Object, Watched, Failed);

        void Watched()
        {
            Resolver.Find<IOfferAnalytics>()?.RewardAdsCompleted(placement);
            _isWatching = false;
            _cooldown = AfterClaim;
            offer.Object.ActiveSelf = false;
            if (ControlButtonController.Instance is { } hud) grant(hud);
        }

        void Failed()
        {
            _isWatching = false;
            offer.Interactable = true;
        }
    }

    void Hide()
    {
        _shownFor = 0;
        _isWatching = false;
        m_damageOffer.Object.ActiveSelf = m_incomeOffer.Object.ActiveSelf = false;
    }
}
