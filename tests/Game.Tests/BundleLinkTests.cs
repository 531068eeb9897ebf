/*
 * Checks that the asset bundles of the installation fit the links and scenes that use them, and
 * that damage to them does not keep the game from starting. The first test loads each link and
 * looks up each scene's bundle in an ordinary game. The second damages files in a copy of the
 * installation before the game is started from it, then goes on into a run.
 */
using Spindrift.App;
using Spindrift.Level;
using Spindrift.Outside;

namespace Spindrift.Tests;

public class BundleLinkTests
{
    [Fact]
    public void Every_link_and_every_scene_names_a_listed_bundle_and_can_be_loaded_without_a_network()
    {
        using var game = TestGame.Start();
        Assert.True(App().BeginAndLoad());
        var (manager, scenes) = (CommonAssetBundleManager.Instance!, game.Game.Scenes);
        Assert.All(Bundled.Links, link => Assert.True(manager.LoadAssetFromBundle(link) != null, $"{link}"));
        // Compares the list with itself without duplicates, so a link that is listed twice fails.
        Assert.Equal(Bundled.Links.Select(static link => $"{link}").Distinct(), Bundled.Links.Select(static link => $"{link}"));
        var ofScenes = scenes.Names.Select(scenes.BundleOf).OfType<string>().ToList();
        Assert.Superset(new HashSet<string> { Bundled.Lobby, Bundled.InGame }, ofScenes.ToHashSet());
        Assert.All(ofScenes, bundle => Assert.NotNull(manager.GetBundle(bundle)));
        // Order counts here as well as content, since two sequences are compared.
        Assert.Equal(BundlesSources.Instance.BundleNames, CustomBuildSettings.Instance.IncludedBundles);
        // Proves that the bundles came from the installation: not one request reached the network.
        Assert.Empty(((NoNetwork)game.Game.Devices.Network).Asked);
    }

    [Theory]
    [InlineData("manifest_*", "cut")]
    [InlineData("manifest_*", "missing")]
    [InlineData("ingame_assets_*", "altered")]
    [InlineData("ui.*", "web page")]
    [InlineData("BundlesSources.json", "cut")]
    [InlineData("*", "missing")]
    public void A_damaged_file_of_the_installation_is_logged_and_does_not_stop_the_start(string files, string damage)
    {
        using var installed = new InstalledCopy();
        foreach (var file in Directory.GetFiles(Path.Combine(installed.Folder, "bundles"), files))
        {
            var bytes = File.ReadAllBytes(file);
            // "cut" keeps the first half of the bytes, while "altered" keeps the length and
            // inverts the last byte, so a check of size alone would miss it.
            if (damage == "missing") File.Delete(file);
            else if (damage == "web page") File.WriteAllText(file, "<!DOCTYPE html><html></html>");
            else File.WriteAllBytes(file, damage == "cut" ? bytes[..(bytes.Length / 2)] : [.. bytes[..^1], (byte)~bytes[^1]]);
        }
        using var game = installed.Start();
        game.Expect("Install the game again.", files is "ui.*" ? null : 1);
        Assert.True(App().BeginAndLoad());
        Home.Play(game);
        Assert.Equal(InGameContext.Name, game.Game.Scenes.Active);
    }

    static SpindriftApp App() => new SpindriftApp().Connect<IAdNetwork>(new HouseAds());
}
