using Spindrift.Lobby;

namespace Spindrift.Tests;

/// <summary>The way through the lobby, for tests of what lies behind it.</summary>
static class Home
{
    /// <summary>Waits for the lobby, presses Play, and waits until the ball flies.</summary>
    public static LevelManager Play(TestGame game)
    {
        game.Until(static () => BarWindowController.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        BarWindowController.Instance!.MainMenu.Current.PressPlay();
        game.UntilBallFlies();
        return LevelManager.Instance!;
    }
}
