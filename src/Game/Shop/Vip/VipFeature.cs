/*
 * Registers the VIP services, the window, the lobby button and the rule for joining stored VIP
 * states. AddTo fetches the PrivilegesManager that Install adds, so Install has to run first. The
 * gallery scenes build a lobby and then open something in it; those that need the monthly offer go
 * through WithMonth.
 */
using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.Shop;

/// <summary>Sets up VIP: a daily gift for everyone, and three offers that add to it or remove ads.</summary>
sealed class VipFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("vip", static () => InLobby(PrivilegesPopup.Show)),
        ("vip-month", static () => WithMonth(static () =>
        {
            // Makes VipTicketsInfo.IsDue false, so that the tickets window does not cover the VIP
            // window in this scene.
            Preferences.Set(VipTicketsInfo.SeenKey, 1);
            OfferScenes.OpenModes();
            Resolver.Need<PrivilegesManager>().Claim(PrivilegeOffer.Monthly, null);
            PrivilegesPopup.Show();
        })),
        ("vip-tickets", static () => InLobby(VipTicketsInfo.Show)),
        ("vip-ads", static () => WithMonth(static () =>
        {
            // Uses up today's rewards for the store chest. The number is read once: with 3 left,
            // Register runs three times, with 0 not at all.
            for (var left = VipRewardLimits.LeftToday(AdPlacements.StoreChest); left > 0; left--)
                VipRewardLimits.Register(AdPlacements.StoreChest);
            BarController.Instance!.PressBar_Store();
        })),
    ];

    public override IEnumerable<RecordJoin> Joins => [RecordJoin.Of<PrivilegesState>(PrivilegesManager.StateKey, PrivilegesState.Join)];

    public override void Declare(Scenes scenes) => WindowsList.Add<PrivilegesPopup>(PrivilegesPopup.Link);

    public override void Install()
    {
        var privileges = Services.Add(
            new PrivilegesManager(Resolver.Need<PersistentPrefsManager>(), new DailyQuestRewardGranter(Products.Models!)));
        Services.Add<IVipAutoRewards>(new VipAutoRewards());
        // The gate takes the manager made above. Billing and interstitials are looked up with
        // Find, as either may be absent.
        _ = new NoForcedAdsBannerGate(privileges, Resolver.Find<IQZBillingProvider>(), Resolver.Find<IInterstitialManager>());
    }

    public override void AddTo(LobbyLayers lobby) => VipLobbyIcon.AddTo(lobby, Resolver.Need<PrivilegesManager>());

    static SceneObject InLobby(Action open) => LobbyContext.Build().With(GalleryStage.Does(open, after: 0.1f));

    static SceneObject WithMonth(Action open)
    {
        // Added before the lobby is built, so the lobby starts with the token. It is not saved at
        // this point.
        Resolver.Need<IGlobalVariables>().AddCurrency(PrivilegeProducts.MonthlyToken, 1, save: false);
        return InLobby(open);
    }
}
