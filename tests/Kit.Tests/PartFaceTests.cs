/*
 * Lays buttons and badges on a canvas and asks Pointers who receives a press, to show that a badge
 * passes it on to the button it belongs to, or else to whatever lies beneath.
 */
using Spindrift.Kit;

namespace Spindrift.Tests;

public class PartFaceTests
{
    [Fact]
    public void A_finger_on_a_badge_means_its_button_and_passes_through_any_other()
    {
        using var game = TestGame.Start();
        var canvas = game.AddCanvas(
            Button("Behind", 160), Button("Own", 60, new Badge().OnCorner()), Button("Alone", 400),
            new Badge().In(Box.On(0, 0, 46, 46, 400, 100)));
        game.Step();
        // Own ends at x = 110, where Behind begins. The badge sticks out over that edge, so its
        // right end lies above Behind and yet must press Own.
        var badge = canvas.GetBelow<Badge>(inactive: false)!.Object.Box!.OnScreen;
        Assert.Equal("Own", Pointers.Receiver<IPressHandler>(new(badge.Right - 1, badge.Centre.Y))?.Name);
        Assert.Equal("Alone", Pointers.Receiver<IPressHandler>(new(400, 100))?.Name);

        static SceneObject Button(string name, float x, params SceneObject[] parts) =>
            new(name, Box.On(0, 0, 100, 100, x, 100)) { new Button(), parts };
    }
}
