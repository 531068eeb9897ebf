namespace Spindrift.App;

/// <summary>What the game consists of, a line for each feature, in the order in which they start.</summary>
public static class FeatureList
{
    public static List<Feature> All() =>
    [
        // What all others stand on.
        new FoundationFeature(),
        new LoadingFeature(),
        new AudioFeature(),
        new WindowsFeature(),
        new ServerFeature(),
        new ProfileFeature(),
        new PlayerData.PlayerFeature(),
        new Upgrades.UpgradesFeature(),
        new Campaign.CampaignFeature(),
        new Level.LevelFeature(),
        new Lobby.LobbyFeature(),

        // The game runs without any of these.
        new Meta.CardsFeature(),
        new Meta.InLevelFeature(),
        new Settings.SettingsFeature(),
        new Ads.AdsFeature(),
        new Gallery.GalleryFeature(),
    ];
}
