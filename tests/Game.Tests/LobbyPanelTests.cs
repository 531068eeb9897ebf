/*
 * Loads the lobby scene anew for each test, in the constructor, and checks two things in it: how
 * long a dark panel is handed out again, and that the named sea portraits can be found and have a
 * tone.
 */
using Spindrift.App;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class LobbyPanelTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public LobbyPanelTests()
    {
        new SpindriftApp { Scene = LobbyContext.Name }.BeginAndLoad();
        _game.Play(1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_lobby_has_one_black_out_at_a_time_between_its_edges_and_its_windows()
    {
        var creator = S.DI<RectangleBlackOutCreator>()!;
        var dark = creator.CreateBlackOut()!;
        Assert.Same(dark, creator.CreateBlackOut());
        // Both ends count, so the order lies strictly between 10 and 20.
        Assert.InRange(dark.Object.Get<Canvas>()!.Order, 11, 19);
        // The creator hands out the same panel until its cycle has run, so the second of play
        // below must come before the next request.
        dark.PlayFullCycle();
        _game.Play(1);
        Assert.NotSame(dark, Assert.IsType<RectangleBlackOutController>(creator.CreateBlackOut()));
    }

    [Fact]
    public void Every_sea_creature_has_its_picture_and_its_tone() =>
        Assert.All(SeaPortraits.Names, static name => Assert.NotNull(SeaPortraits.ToneOf(SeaPortraits.Find(name)!)));
}
