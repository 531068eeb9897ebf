/*
 * Sets up the ad offers in stages: Declare lists the popups, Install creates the services and
 * their rules, Load starts them, and AddTo puts their steps into the lobby's queue. Without an
 * AdLocationProvider, Install registers nothing. Load and AddTo take a missing NoAdsDataManager as
 * the sign of that and stop too.
 */
using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>What players can do about ads: skip them with tickets, buy them off, or watch one more for coins.</summary>
public sealed class AdOffersFeature : Feature
{
    static readonly string[] s_takeTickets =
        [AdPlacements.Revive, AdPlacements.RefreshCards, AdPlacements.TakeAllCards, AdPlacements.BonusCard, AdPlacements.DoubleChests];

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => AdOfferScenes.All;

    public override void Declare(Scenes scenes)
    {
        PopupsList.Add<RemoveAdsPopup>();
        PopupsList.Add<NoAdsPopup>(Bundled.Lobby);
        PopupsList.Add<ADWatchPopup>(Bundled.Lobby);
    }

    public override void Install()
    {
        if (Resolver.Find<AdLocationProvider>() is not { } locations) return;
        Services.Add(new BuySkipitsPopupName());
        Services.Add<ISkipitBalanceGate>(
            new SkipitBalanceGate(Services.Add(new RemoveAdsHandler()), Services.Add(new RemoveAdsOpenPopupAfterRewarded())));
        // Each location gets a rule of its own, tied to the validator of that location.
        foreach (var location in s_takeTickets) locations.Add(new SkipItAbleAdRule { validator = locations.ValidatorOf(location) });

        var invoker = Services.Add(new InterstitialAdsSceneTransitionInvoker
        {
            toInGameValidator = Transition(InterstitialType.Default), toLobbyValidator = Transition(InterstitialType.ToLobby),
        });
        // Created after the invoker, which it asks whether an interstitial may be shown now.
        var noAds = Services.Add(new NoAdsDataManager { interstitialAdsSceneTransitionInvoker = invoker });
        Services.Add(new NoAdsOpenPopupAfterInsterstitial(noAds));
        Services.Add(new AdvertisementDisableController());
        // Needs noAds, as the rule passes only players who have seen an interstitial or are rid of
        // them.
        locations.ValidatorOf(AdPlacements.LobbyReward).Add(new SeenBreakAdsValidator(noAds));
    }

    public override IEnumerator Load()
    {
        if (Resolver.Find<NoAdsDataManager>() is not { } noAds) yield break;
        // Begin switches off banners and interstitials for an owner, so it runs first:
        // NoAdsDataManager.Init then finds both off and sets IsBought at once.
        Resolver.Need<AdvertisementDisableController>().Begin();
        yield return noAds.Init();
        yield return Resolver.Need<InterstitialAdsSceneTransitionInvoker>().Init();
    }

    public override void AddTo(LobbyLayers lobby)
    {
        if (Resolver.Find<NoAdsDataManager>() is not { } noAds) return;
        lobby.AddStep(new NoAdsLobbyScenarioItem(), LobbyTurn.Ads);
        lobby.AddStep(new AdLobbyScenarioItem(Resolver.Need<AdLocationProvider>().ValidatorOf(AdPlacements.LobbyReward)), LobbyTurn.Ads);
        lobby.AddStep(new NoAdsOpenPopupScenario(noAds), LobbyTurn.Ads);
        lobby.AddStep(new RemoveAdsOpenPopupAfterRewarded.Step(Resolver.Need<RemoveAdsOpenPopupAfterRewarded>()), LobbyTurn.Ads);
    }

    /// <summary>
    /// Makes a new validator for each direction. InterstitialAdsManager must be registered before
    /// Install runs.
    /// </summary>
    static AdsAvailabilityValidator Transition(InterstitialType type) => new()
    {
        location = Resolver.Need<InterstitialAdsManager>().GetLocation(type),
        validators = [new ServerStatAdsValidator { type = AdsType.Interstitial }],
    };
}
