/*
 * Checks how an Aside keeps its place as the window's width changes: the test reads its horizontal
 * place, narrows or widens the window, and reads again during and after the glide.
 */
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Tests;

public class AsideTests
{
    [Fact]
    public void Things_stand_beside_the_column_while_there_is_room_and_glide_when_the_window_changes()
    {
        var window = new QuietWindow { Width = 1280, Height = 1024 };
        using var game = TestGame.Start(new Devices { Window = window });
        var thing = new Aside(-600).At(40, 100, 50, 50);
        game.Add(new SceneObject("Canvas", Box.Fill()) { new Canvas(), thing });
        game.Step();
        var aside = thing.Box!.Place.X;

        window.Width = 1270;
        game.Play(0.1f);
        // Both ends are left out of the range, so a thing that jumps the whole 600 at once fails
        // just as one that stands still.
        Assert.InRange(thing.Box.Place.X, aside + 1, aside + 599);
        game.Play(1);
        Assert.Equal(aside + 600, thing.Box.Place.X, 0.01f);

        window.Width = 1280;
        game.Play(0.1f);
        window.Width = 600;     // while it is still on its way
        game.Play(1);
        Assert.Equal(aside + 600, thing.Box.Place.X, 0.01f);
    }
}
