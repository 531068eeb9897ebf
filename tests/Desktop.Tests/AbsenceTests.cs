using Spindrift.Desktop;

namespace Spindrift.Tests;

public sealed class AbsenceTests : IDisposable
{
    readonly Ears _ears = new();
    readonly TestGame _game;
    readonly Absence _absence;

    public AbsenceTests()
    {
        _game = TestGame.Start(new Devices { Speakers = _ears });
        _absence = new Absence(_game.Game);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true, false, false, false, false)]
    [InlineData(false, false, false, false, true)]      // another window is in front
    [InlineData(false, false, true, false, false)]
    [InlineData(false, true, true, false, true)]
    [InlineData(false, true, false, true, false)]       // it goes on loading whatever the player does
    public void The_game_stands_still_while_its_player_is_away(bool hasFocus, bool isMinimized, bool runsOn, bool isLoading, bool waits)
    {
        _game.Game.Devices.Window.RunsInBackground = runsOn;
        Assert.Equal(waits, _absence.Look(hasFocus, isMinimized, isLoading));
        Assert.Equal((hasFocus, waits), (_game.Game.HasFocus, _game.Game.IsPaused));

        Assert.False(_absence.Look(hasFocus: true, isMinimized: false, isLoading));
        Assert.Equal((true, false), (_game.Game.HasFocus, _game.Game.IsPaused));
    }

    [Fact]
    public void Only_a_long_absence_stops_the_sound_card_until_the_player_returns()
    {
        for (var time = 0; time < 2; time++)
        {
            Leave(Absence.Short - 1);
            Assert.False(_ears.AreResting);
            Return();
        }
        Leave(Absence.Short + 1);
        Assert.True(_ears.AreResting);
        Return();
        Assert.False(_ears.AreResting);
    }

    void Leave(int looks)
    {
        for (var i = 0; i < looks; i++) _absence.Look(hasFocus: false, isMinimized: true, isLoading: false);
    }

    void Return() => _absence.Look(hasFocus: true, isMinimized: false, isLoading: false);
}
