using System.Collections.Concurrent;
using System.Diagnostics;
using Spindrift.Outside;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>A few bundles that the real tool has built, a machine to keep downloads on, and a game that can be started again.</summary>
sealed class BundleWorld : IDisposable
{
    const string Look = """{ "colors": { "abyss0": "#000000", "red": "#FF0000" } }""";
    const string Dot = """[{ "d": "M8 8L56 8L32 56Z", "f": "red" }]""";

    const string Recipes = $$"""
        {
          "res": { "files": { "noise.bin": "noise.bin" } },
          "base": {},
          "levels": {
            "needs": ["base"], "size": 8, "grid": [64, 32], "pictures": { "sea": {{Dot}} },
            "records": { "LevelRingsModel": { "Assets/Bundles/levels/0007.asset": {
              "name": "Seven", "rings": [{}, { "hp": 70, "lineColor": { "colors": [{ "color": { "r": 1, "a": 1 } }] } }]
            } } }
          },
          "ui": {
            "variants": true, "includesPlain": true, "download": {}, "size": 8,
            "pictures": { "close_x": {{Dot}} }, "files": { "noise": "noise.bin" }
          },
          "race": { "variants": true, "package": "events", "needs": ["ui", "levels"], "size": 8, "pictures": { "balloon": {{Dot}} } },
          "pass": { "variants": true, "package": "events", "files": { "noise": "noise.bin" } },
          "events": { "variants": true, "download": { "softDownloadAt": 2, "hardDownloadAt": 10 } }
        }
        """;

    sealed class Line : HttpNetwork
    {
        public double Seconds;

        public override double Now => Seconds;
    }

    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly Line _line = new();

    /// <param name="online">With a server, which has all but the start set; otherwise everything is included.</param>
    public BundleWorld(bool online = false, int memory = 4096)
    {
        Memory = memory;
        using (TestGame.Start()) Build(Recipes);
        if (online)
        {
            Server = new StudioServer(Folder("studio")) { ContentFolder = Folder("made/server") }.Start();
            Server.Heard += call => Asked.Enqueue(call.Url);
        }
        Launch();
    }

    public TestGame Game { get; private set; } = null!;

    public StudioServer? Server { get; }

    public ConcurrentQueue<string> Asked { get; } = [];

    public string Downloads => Folder("player/bundles");

    /// <summary>The files among the downloads, without their hashes.</summary>
    public IEnumerable<string> Stored => Directory.GetFiles(Downloads).Select(static file => Path.GetFileName(file).Split('_')[0]).Order();

    int Memory { get; }

    public static CommonAssetBundleManager Manager => CommonAssetBundleManager.Instance!;

    public string Folder(string name) => Directory.CreateDirectory(Path.Combine(_folder, name)).FullName;

    public void Build(string recipes)
    {
        var noise = new byte[200_000];
        new Random(1).NextBytes(noise);
        File.WriteAllBytes(Path.Combine(Folder("content/bundles"), "noise.bin"), noise);
        File.WriteAllText(Path.Combine(Folder("content/bundles"), "all.json"), recipes);
        File.WriteAllText(Path.Combine(Folder("content/look"), "tokens.json"), Look);
        BundleBuild.Run(Folder("content"), Folder("made"));
    }

    /// <summary>Ends the game, if there is one, and begins the next on the same machine. Nobody has asked for the manager yet.</summary>
    public void Launch()
    {
        Game?.Dispose();
        var machine = new PlainMachine { PackagedFolder = Folder("made"), WritableFolder = Folder("player"), SystemMemoryMB = Memory };
        Game = TestGame.Start(new Devices { Machine = machine, Network = _line });
        Resolver.D = new DIResolver();
        Asked.Clear();
        if (Server is null) return;
        var build = CustomBuildSettings.Instance;
        build.releaseServers = build.debugServers = Server.Addresses;
        (build.offlineBuild, build.forceHDBundlesDownload) = (false, true);
    }

    public CommonAssetBundleManager Ready()
    {
        Until(() => Manager.Initialized);
        return Manager;
    }

    /// <summary>Time stands still while a worker or the server is waited for, so a slow machine changes nothing.</summary>
    public void Until(Func<bool> condition)
    {
        var begun = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(begun.Elapsed.TotalMinutes < 2, "It never came about");
            var waits = Game.Game.MainThread.IsAwaited
                || AssetBundleDownloader.HasInstance && AssetBundleDownloader.Instance!.CurrentBundle != null;
            Game.Step(seconds: waits ? 0 : 0.1f);
            if (waits) Thread.Sleep(1);
        }
    }

    /// <summary>On the line, where a transfer measures how long it has stood still.</summary>
    public void Pass(double seconds) => _line.Seconds += seconds;

    /// <summary>Gives the routine's last value.</summary>
    public object? Run(IEnumerator routine)
    {
        var run = new CoroutineWithData(CoroutineRunner.ImmortalInstance!, routine);
        Until(() => run.isFinished);
        return run.ex is null ? run.result : throw run.ex;
    }

    public void NextScene(string bundle = "res")
    {
        Game.Game.Scenes.Register("Next", static () => new SceneObject("Next"), bundle);
        Run(CommonAssetBundleManager.LoadLevelAsync(bundle, "Next"));
    }

    public void Dispose()
    {
        try
        {
            Game.Dispose();
        }
        finally
        {
            Server?.Dispose();
            _line.Dispose();
            Directory.Delete(_folder, recursive: true);
        }
    }
}
