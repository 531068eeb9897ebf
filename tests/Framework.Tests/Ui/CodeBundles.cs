/*
 * Builds a temporary folder of bundles and starts a game that reads from it. The files and the
 * list of sources are in place before the constructor steps the game until the bundle manager is
 * initialized, so a test gets a game that is ready.
 */
namespace Spindrift.Tests;

/// <summary>A game with both variants of one empty bundle, for tests to put code into.</summary>
sealed class CodeBundles : IDisposable
{
    public const string Sharp = "fx.hd", Plain = "fx.md";

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    public CodeBundles(int memoryMB = 4096)
    {
        Game = TestGame.Start(new Devices { Machine = new PlainMachine { PackagedFolder = _folder.FullName, SystemMemoryMB = memoryMB } });
        var sources = new BundlesSources();
        Write("manifest", new BundleManifest().ToEntry());
        foreach (var name in new[] { Sharp, Plain })
        {
            Write(name);
            sources.bundlesSources.bundles.Add(new() { bundleName = name });
        }
        Resources.Register(BundlesSources.ResourcePath, sources);
        CustomBuildSettings.Instance.offlineBuild = true;
        StepUntil(static () => CommonAssetBundleManager.Instance!.Initialized);
    }

    public TestGame Game { get; }

    /// <summary>
    /// The condition is evaluated once more after at most 600 rounds, so it must be repeatable; a
    /// condition that stays false fails the test instead of hanging it.
    /// </summary>
    public void StepUntil(Func<bool> condition)
    {
        for (var i = 0; i < 600 && !condition(); i++)
        {
            Game.Finish();
            Game.Step();
        }
        Assert.True(condition());
    }

    public void Dispose()
    {
        _folder.Delete(recursive: true);
        Game.Dispose();
    }

    /// <summary>
    /// CreateSubdirectory returns the folder if it already exists, so repeated calls are fine.
    /// </summary>
    void Write(string name, params BundleEntry[] entries) =>
        File.WriteAllBytes(Path.Join(_folder.CreateSubdirectory("bundles").FullName, name), BundleFile.Write(name, entries));
}
