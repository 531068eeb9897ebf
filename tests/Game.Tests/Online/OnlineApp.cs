using Spindrift.App;

namespace Spindrift.Tests;

static class OnlineApp
{
    /// <summary>The whole application, loaded, as an online build against the test's server.</summary>
    public static TestGame Launch(this TestStudio studio, IStorage? device = null, string? account = null)
    {
        var game = studio.Start(device, account);
        Assert.True(new SpindriftApp().BeginAndLoad());
        return game;
    }
}
