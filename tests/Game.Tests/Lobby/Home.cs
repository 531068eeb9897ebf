using Spindrift.Lobby;

namespace Spindrift.Tests;

/// <summary>The way through the lobby, for tests of what lies behind it.</summary>
static class Home
{
    /// <summary>Waits for the lobby, presses Play, and waits until the ball flies.</summary>
    public static LevelManager Play(TestGame game)
    {
        Until(game, static () => BarWindowController.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        BarWindowController.Instance!.MainMenu.Current.PressPlay();
        Until(game, static () => LevelManager.Instance is { IsActive: true });
        return LevelManager.Instance!;
    }

    static void Until(TestGame game, Func<bool> isThere)
    {
        for (var i = 0; i < 3000 && !isThere(); i++) game.Finish();
        Assert.True(isThere());
    }
}
