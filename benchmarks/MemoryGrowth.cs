/*
 * Plays a whole game through lobby and level again and again and compares the heap after 300 runs
 * with that after 30. Both readings come from HeapAfter, which ends in the lobby, saves and
 * collects, so they differ by what the runs left behind. The local PlayFrame stands in for the
 * player too, as it closes whatever has opened.
 */
using Spindrift.App;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Lobby;
using Spindrift.Tools;

namespace Spindrift.Bench;

/// <summary>The managed heap after 300 runs and visits of the lobby in one launch, compared with that after 30.</summary>
sealed class MemoryGrowth() : Figure("memory.growth", "ratio", rounds: 1)
{
    const int Few = 30, Many = 300;
    const float Frame = 1 / 20f;

    readonly Painter _painter = new();

    /// <summary>
    /// A round for warming up would be another 300 runs.
    /// </summary>
    protected override bool WarmsUp => false;

    protected override double Round()
    {
        // Files and log lie outside of the heap, as they do for a player.
        var folder = Directory.CreateTempSubdirectory();
        // The game is disposed of at the end of this block, before the folder that it saves to is
        // deleted.
        try
        {
            var devices = new Devices { Sheet = HeadlessGame.ReadSheet(), Storage = new FileStorage(folder.FullName), Log = new NoLog() };
            using var game = NewGame(devices);
            Playthrough.Connected(new SpindriftApp()).BeginAndLoad();
            var early = HeapAfter(Few);
            // The first 30 runs count towards the 300, so 270 are left.
            return (double)HeapAfter(Many - Few) / early;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    long HeapAfter(int runs)
    {
        for (var i = 0; i < runs; i++)
        {
            VisitLobby();
            BarWindowController.Instance!.MainMenu.Current.PressPlay();
            Until(static () => LevelManager.Instance is { IsActive: true });
            for (var frame = 0; frame < 100; frame++) PlayFrame();
            LevelManager.Instance!.PrematureExit();
            RunEnd.Pass(PlayFrame);
        }
        VisitLobby();
        Saving.Now();
        // The forced collection leaves what is still referenced, not what merely waits to be
        // collected.
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    void VisitLobby()
    {
        Until(static () => BarWindowController.Instance != null);
        // Home comes once more at the end, because play is pressed from there.
        foreach (var tab in Enum.GetValues<LobbyTab>().Append(LobbyTab.Home))
        {
            Until(static () => !OpenPopups.Current.IsAnyOpen && Resolver.Need<IInGameEntry>().CanEnterInGame);
            BarController.Instance!.Press(tab);
            for (var frame = 0; frame < 10; frame++) PlayFrame();
        }
    }

    void Until(Func<bool> isThere)
    {
        // Asks before it plays, so no frame passes if it is so already. The limit of 10000 frames
        // is 500 seconds of the game's time.
        for (var frame = 0; !isThere(); frame++)
        {
            if (frame == 10_000) throw new InvalidOperationException($"stuck in {Game.Current.Scenes.Active}");
            PlayFrame();
        }
    }

    /// <summary>Whatever opens is closed again, ads too.</summary>
    void PlayFrame()
    {
        var isCovered = OpenPopups.Current.IsAnyOpen || Find.First<Outside.HouseAd>() != null;
        // Pressed before the step, so that this very frame handles it.
        if (isCovered) ((ScriptedInput)Game.Current.Devices.Input).Press(Key.Escape);
        Game.Current.Step(Frame);
        Game.Current.EndFrame(isSeen: false);
        Game.Current.MainThread.Finish();
        Game.Current.View.Fill(_painter);
    }

    sealed class NoLog : ILogDevice
    {
        public void Write(in LogLine line) { }
    }
}
