using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>What a build of the game is made for: its mode, its servers and its store.</summary>
public sealed class CustomBuildSettings : SingletonDatasheet<CustomBuildSettings>
{
    public const int defaultProductsFocusGroupId = 1;

    public DebugModel.Settings DebugModelSettings;

    public ServerAddresses releaseServers = new(), debugServers = new();

    /// <summary>The token that lets a build send crash reports to the server.</summary>
    public string crashReporterAccessToken = "";

    /// <summary>Whether the game works without a game server: nothing is synchronised, and crashes are not reported.</summary>
    public bool offlineBuild = true;

    /// <summary>Whether the log is written to a file, by build mode. The last one holds for release and playtest.</summary>
    public bool writeInDebug, writeInDebugWithoutLogs, writeInRelease;

    public string[] includedBundles = [];

    /// <summary>Bundles that are only included in developers' builds.</summary>
    public string[] additionalDebugBundles = [];

    public bool forceHDBundlesDownload, forceMDBundlesDownload;

    /// <summary>The groups of players whom the server has put into no other.</summary>
    public int defaultFocusGroupId = 1, defaultLevelsFocusGroupId = 1, defaultQuestsFocusGroupId = 1, defaultQuestStarsFocusGroupId = 1;

    public int defaultLevelsAvailable = 300;

    /// <summary>The focus group that every player of this build belongs to; -1 for none.</summary>
    public int forcedFocusGroupId = -1;

    /// <summary>The highest group that a tester can choose while the game loads.</summary>
    public int maxFocusGroupId;

    public bool isForceFocusGroup;

    public BillingModulePlatforms billingPlatform = BillingModulePlatforms.Test;

    public AndroidStore androidStore;

    /// <summary>The social networks that the build may show.</summary>
    public string[] allowedSocials = [];

    /// <summary>The page where the game can be downloaded, and the address for letters from players.</summary>
    public string storeUrl = "https://spindrift.example/download", supportEmail = "support@spindrift.example";

    /// <summary>Name of a packaged video that plays at the start; empty for none.</summary>
    public string startVideo = "";

    /// <summary>Keeps all effects on, however slow the frames, for filming.</summary>
    public bool promoRecord;

    public string buildIdentifier = "", deepLinkDecryptionKey = "";

    string[]? _includedBundles;

    /// <summary>The built-in settings, or the defaults of this class when the build has none.</summary>
    public static new CustomBuildSettings Instance =>
        SingletonDatasheet<CustomBuildSettings>.Instance ?? Game.Shared<CustomBuildSettings>();

    /// <summary>The servers for the build mode.</summary>
    public ServerAddresses Servers => DebugModel.UseDebugServer ? debugServers : releaseServers;

    /// <summary>The address of the content server, without a slash at the end.</summary>
    public string AssetServerUrl => Servers.assetServerUrl;

    /// <summary>The bundles that are included in the build.</summary>
    public IReadOnlyList<string> IncludedBundles =>
        _includedBundles ??= DebugModel.ShowDebugUI ? [.. includedBundles, .. additionalDebugBundles] : includedBundles;

    /// <summary>Makes this an online build that uses the given servers in every mode. Call it before the game starts.</summary>
    public void GoOnline(ServerAddresses servers) => (offlineBuild, releaseServers, debugServers) = (false, servers, servers);

    /// <summary>The addresses of servers for bundles, those of the preferred network first.</summary>
    public List<string> GetAssetBundleServerUrls(AssetBundleServer.CDN preferred) =>
        [.. Servers.assetBundleServers.OrderBy(server => server.cdn != preferred).Select(static server => server.baseUrl)];
}
