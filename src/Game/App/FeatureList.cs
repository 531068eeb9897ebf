/*
 * Builds the list of features that SpindriftApp declares when its caller passes none of its own.
 * Two arrays feed it: one with the features that others build on, one with those the game can do
 * without. A feature's place in the arrays is its place in the start, so one that uses another's
 * services belongs below it, and one that optional features rely on belongs in the first array.
 * SpindriftApp also walks the declared features when it collects loading stages. Nothing is kept
 * here between calls.
 */
namespace Spindrift.App;

/// <summary>What the game consists of, a line for each feature, in the order in which they start.</summary>
public static class FeatureList
{
    /// <summary>
    /// Spreads both arrays into a new list, with new feature objects on each call, so two apps in
    /// one process share no feature through it. The ground features have to come first: with the
    /// spreads swapped, SdkFeature would start before FoundationFeature, whose Preload registers
    /// the settings, the time scale and the event bus.
    /// </summary>
    public static List<Feature> All() => [.. Ground(), .. Optional()];

    /// <summary>What all others stand on.</summary>
    static Feature[] Ground() =>
    [
        new FoundationFeature(),
        new LogFeature(),
        new SavingFeature(),
        new LoadingFeature(),
        new BundlesFeature(),
        new AudioFeature(),
        new WindowsFeature(),
        new PopupsFeature(),
        new WidgetsFeature(),
        new PanelsFeature(),
        new ServerFeature(),
        new ProfileFeature(),
        new SignInFeature(),
        new ParametersFeature(),
        new EntityModelFeature(),
        new GameDataFeature(),
        new SyncFeature(),
        new PlayerData.PlayerFeature(),
        new RewardsFeature(),
        new Shop.BillingFeature(),
        new Upgrades.UpgradesFeature(),
        new Campaign.CampaignFeature(),
        new Level.LevelFeature(),
        new Lobby.LobbyFeature(),
        new Lobby.AvatarsFeature(),
        new Meta.RewardShowsFeature(),
    ];

    /// <summary>The game runs without any one of these.</summary>
    public static Feature[] Optional() =>
    [
        new Sdk.SdkFeature(),
        new Analytics.AnalyticsFeature(),
        new Meta.CardsFeature(),
        new Meta.WorkshopFeature(),
        new Meta.SkinsFeature(),
        new Meta.StoreFeature(),
        new Shop.OffersFeature(),
        new Shop.VipFeature(),
        new Meta.InLevelFeature(),
        new Meta.ChestsFeature(),
        new Meta.KeyChestsFeature(),
        new Modes.GameModesFeature(),
        new Meta.TutorialsFeature(),
        new Meta.ExperienceFeature(),
        new Settings.SettingsFeature(),
        new Ads.AdsFeature(),
        new Offers.OfferChainsFeature(),
        new Offers.SpecialOffersFeature(),
        new Ads.AdOffersFeature(),
        new Lobby.SeaFeature(),
        new Leaderboards.LeagueFeature(),
        new Leaderboards.TimedLeaderboardsFeature(),
        new Leaderboards.TournamentsFeature(),
        new Leaderboards.LeagueScreensFeature(),
        new Modes.DuelFeature(),
        new Modes.InfiniteFeature(),
        new Modes.TimeAttackFeature(),
        new Modes.DuelLeagueFeature(),
        new LiveOps.DailyQuestsFeature(),
        new Engagement.NotificationsFeature(),
        new Modes.DungeonMapFeature(),
        new Lobby.LobbyIconsFeature(),
        new LiveOps.EventsFeature(),
        new LiveOps.BattlePassFeature(),
        new LiveOps.SkyRaceFeature(),
        new Lobby.LobbyPopupsFeature(),
        new Engagement.RatingFeature(),
        new Engagement.HostRewardsFeature(),
        new Lobby.LobbyServicesFeature(),
        new VideoFeature(),
        new Engagement.FocusGroupsFeature(),
        new MotionFeature(),
        new DebugTools.DebugToolsFeature(),
        new Gallery.GalleryFeature(),
    ];
}
