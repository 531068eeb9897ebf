using Spindrift.App;
using Spindrift.Lobby;

namespace Spindrift.Tests;

/// <summary>The whole game in its lobby, launch after launch on the same files.</summary>
public abstract class LaunchedTest : IDisposable
{
    private protected TestGame _game = null!;

    protected MemoryStorage Files { get; } = new();

    protected QuietClock Clock { get; } = new();

    protected PlainMachine Machine => (PlainMachine)_game.Game.Devices.Machine;

    protected bool HasQuit => ((QuietWindow)_game.Game.Devices.Window).IsClosed;

    public void Dispose()
    {
        _game?.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <param name="before">The game is there and has not begun.</param>
    protected void Launch(Action? before = null)
    {
        if (_game != null)
        {
            Saving.Now();
            _game.Dispose();
        }
        _game = TestGame.Start(new Devices { Storage = Files, WallClock = Clock });
        before?.Invoke();
        Assert.True(new SpindriftApp { Scene = LobbyContext.Name }.BeginAndLoad());
        Settle();
    }

    protected void Settle()
    {
        for (var i = 0; i < 3; i++)
        {
            _game.Finish();
            _game.Play(0.4f);
        }
    }

    protected void Press(string text)
    {
        Find.All<PushButton>().Single(button => button.IsOn && button.Text == text).Click();
        Settle();
    }

    /// <summary>For whoever reads the parameters from now on, they hold this block and no other.</summary>
    protected internal static void Studio(string block, string json)
    {
        var settings = new ServerJsonParametersManagerSettings
        {
            focusGroupProvider = UserProfileController.Instance!, factory = new Document($$"""{ "{{block}}": {{json}} }"""),
        };
        Services.Add(new ServerJsonParametersManager(settings, ServerJsonParametersSettingsCollection.Instance.settings));
        Services.Add(new GameParameters(ServerParameterTypes.Parameters));
    }

    sealed class Document(string json) : IServerJsonParametersFactory
    {
        public ServerJsonParameters Create(ServerJsonParametersSettings? settings) => new RuntimeServerJsonParameters(JSON.Parse(json)!);
    }
}
