using Spindrift.App;

namespace Spindrift.Tests;

static class OnlineApp
{
    /// <summary>The whole application, loaded, as an online build against the test's server.</summary>
    public static TestGame Launch(this TestStudio studio, IStorage? device = null, string? account = null)
    {
        var game = studio.Start(device, account);
        studio.Load(game, new SpindriftApp());
        return game;
    }

    /// <summary>By the game's time, so that no wait of the start runs out on a busy machine, and none takes real seconds.</summary>
    public static void Load(this TestStudio studio, TestGame game, SpindriftApp app)
    {
        app.Begin();
        studio.Until(game, () => app.Loading.IsFinished || app.Loading.Failure != null);
        Assert.Null(app.Loading.Failure);
    }
}
