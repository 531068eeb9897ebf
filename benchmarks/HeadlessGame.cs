using Spindrift.App;
using Spindrift.Engine;
using Spindrift.Level;
using Spindrift.Outside;
using Spindrift.PublisherSdk;

namespace Spindrift.Bench;

/// <summary>A game without a window, with the real pictures and letters and all of the outside. It plays a scene on its own.</summary>
class HeadlessGame : IDisposable
{
    const float Frame = 1 / 60f;

    internal HeadlessGame(string scene = InGameContext.Name, Action? loaded = null)
    {
        Game = Figure.NewGame(new Devices { Sheet = ReadSheet() });
        Tools.Playthrough.Connected(new SpindriftApp { Scene = scene, Loaded = loaded }).BeginAndLoad();
    }

    internal Game Game { get; }

    /// <summary>What the last frame drew.</summary>
    internal Painter Painter { get; } = new();

    internal static Sheet ReadSheet()
    {
        var sheet = new Sheet();
        SheetFile.Read(Path.Combine(AppContext.BaseDirectory, SheetFile.Name), sheet);
        return sheet;
    }

    public void Dispose()
    {
        Game.Dispose();
        (Game.Devices.Machine as PlainMachine)?.Dispose();
    }

    /// <summary>Everything up to the graphics card.</summary>
    internal void PlayFrame()
    {
        Game.Step(Frame);
        Game.View.Fill(Painter);
    }

    internal void PlayFrames(int count)
    {
        for (var i = 0; i < count; i++) PlayFrame();
    }

    /// <summary>Plays a frame, and returns how many bytes that has allocated.</summary>
    internal long WeighFrame()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        PlayFrame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>Plays on, for a frame at least.</summary>
    internal void Until(Func<bool> isSo)
    {
        var frames = 0;
        do
        {
            if (frames++ == 3600) throw new InvalidOperationException("the game did not get on within a minute");
            Game.MainThread.AwaitWorkers(TimeSpan.FromSeconds(1));
            PlayFrame();
        }
        while (!isSo());
    }

    /// <summary>Plays until the banner stands on the screen.</summary>
    internal void RaiseBanner()
    {
        OrbiskAdvertising.DisplayBanner("game");
        PlayFrames(120);
        if (Find.First<HouseBanner>() is not { IsShown: true }) throw new InvalidOperationException("no banner came");
    }
}
