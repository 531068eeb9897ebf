/*
 * Registers settings with release and debug servers as a resource, then checks what they answer
 * before and after the debug mode is switched on. The mode is set halfway through, so the order of
 * the assertions matters.
 */
using Spindrift.Core;

namespace Spindrift.Tests;

public sealed class BuildSettingsTests
{
    [Fact]
    public void A_build_knows_the_servers_of_its_mode()
    {
        using var game = TestGame.Start();
        Assert.Same(CustomBuildSettings.Instance, CustomBuildSettings.Instance);
        var settings = new CustomBuildSettings
        {
            releaseServers = new ServerAddresses
            {
                assetServerUrl = "release",
                assetBundleServers =
                [
                    new() { baseUrl = "c1" }, new() { baseUrl = "a1", cdn = AssetBundleServer.CDN.Amazon }, new() { baseUrl = "c2" },
                ],
            },
            debugServers = new ServerAddresses { assetServerUrl = "debug" },
            includedBundles = ["one"],
            additionalDebugBundles = ["two"],
        };
        Resources.Register("CustomBuildSettings", settings);
        Assert.Same(settings, CustomBuildSettings.Instance);
        Assert.Equal("release", settings.AssetServerUrl);
        // Servers of the wanted network come first and the others follow, each group in its listed
        // order. Those without a cdn count as Cloudflare, so c1 and c2 lead here and a1 leads for
        // Amazon.
        Assert.Equal(["c1", "c2", "a1"], settings.GetAssetBundleServerUrls(AssetBundleServer.CDN.Cloudflare));
        Assert.Equal(["a1", "c1", "c2"], settings.GetAssetBundleServerUrls(AssetBundleServer.CDN.Amazon));
        DebugModel.Init(DebugModel.Settings.debug);
        Assert.Equal("debug", settings.AssetServerUrl);
        Assert.Equal(["one", "two"], settings.IncludedBundles);
    }
}
