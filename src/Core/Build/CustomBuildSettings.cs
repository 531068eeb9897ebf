using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>What a build of the game is made for: its mode, its servers and its store.</summary>
public sealed class CustomBuildSettings : SingletonDatasheet<CustomBuildSettings>
{
    public const int defaultProductsFocusGroupId = 1;

    public DebugModel.Settings DebugModelSettings;

    public ServerAddresses releaseServers = new(), debugServers = new();

    /// <summary>Lets the collector take crash reports; belongs to the server's address.</summary>
    public string crashReporterAccessToken = "";

    /// <summary>There is no game server: nothing is synchronised, and crashes are not reported.</summary>
    public bool offlineBuild = true;

    /// <summary>Whether the log is written to a file, by build mode; the last one counts for release and playtest.</summary>
    public bool writeInDebug, writeInDebugWithoutLogs, writeInRelease;

    public string[] includedBundles = [];

    /// <summary>For developers the build has these too.</summary>
    public string[] additionalDebugBundles = [];

    public bool forceHDBundlesDownload, forceMDBundlesDownload;

    /// <summary>For players whom the server has put into no other group.</summary>
    public int defaultFocusGroupId = 1, defaultLevelsFocusGroupId = 1, defaultQuestsFocusGroupId = 1, defaultQuestStarsFocusGroupId = 1;

    public int defaultLevelsAvailable = 300;

    /// <summary>-1: none.</summary>
    public int forcedFocusGroupId = -1;

    /// <summary>The groups from which a tester chooses while the game loads.</summary>
    public int maxFocusGroupId;

    public bool isForceFocusGroup;

    public BillingModulePlatforms billingPlatform = BillingModulePlatforms.Test;

    public AndroidStore androidStore;

    /// <summary>The social networks that the build may show.</summary>
    public string[] allowedSocials = [];

    /// <summary>The page from which the game is had, and where its players write to.</summary>
    public string storeUrl = "https://spindrift.example/download", supportEmail = "support@spindrift.example";

    /// <summary>A packaged file; empty for none.</summary>
    public string startVideo = "";

    /// <summary>For filming: effects stay on, however slow the frames.</summary>
    public bool promoRecord;

    public string buildIdentifier = "", deepLinkDecryptionKey = "";

    string[]? _includedBundles;

    /// <summary>The built-in ones, or, when the build brings none, those that stand here.</summary>
    public static new CustomBuildSettings Instance =>
        SingletonDatasheet<CustomBuildSettings>.Instance ?? Game.Shared<CustomBuildSettings>();

    /// <summary>Those of the build mode.</summary>
    public ServerAddresses Servers => DebugModel.UseDebugServer ? debugServers : releaseServers;

    /// <summary>Of the content server. A slash and the name of a file come behind it.</summary>
    public string AssetServerUrl => Servers.assetServerUrl;

    /// <summary>The bundles that lie inside the build.</summary>
    public IReadOnlyList<string> IncludedBundles =>
        _includedBundles ??= DebugModel.ShowDebugUI ? [.. includedBundles, .. additionalDebugBundles] : includedBundles;

    /// <summary>Makes this an online build that plays against those servers, whatever its mode. Before the start.</summary>
    public void GoOnline(ServerAddresses servers) => (offlineBuild, releaseServers, debugServers) = (false, servers, servers);

    /// <summary>Where bundles can be had, the preferred network first.</summary>
    public List<string> GetAssetBundleServerUrls(AssetBundleServer.CDN preferred) =>
        [.. Servers.assetBundleServers.OrderBy(server => server.cdn != preferred).Select(static server => server.baseUrl)];
}
