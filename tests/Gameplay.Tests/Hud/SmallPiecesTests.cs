/*
 * Checks two small helpers of the interface: a pulse that swells and shrinks a button by real
 * time, and a table that tints images by the name of their sprite.
 */
using Spindrift.Dormant;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class SmallPiecesTests
{
    [Fact]
    public void A_pulse_goes_on_while_the_game_stands_still_and_ends_at_the_plain_size()
    {
        using var game = TestGame.Start();
        var pulse = new PulseAnimationExtended { pulse = true };
        game.Add(new SceneObject("Button") { pulse });
        Time.Scale = 0;
        // One pulse takes about a second: half of it leads to the peak of 1.1, the other half back
        // to 1.
        game.Play(0.52f);
        Assert.Equal(1.1f, pulse.Object.Scale.X, 2);
        game.Play(0.5f);
        Assert.Equal(1, pulse.Object.Scale.X, 2);
        game.Play(0.3f);
        // Switched off in the middle of a swell; the very next step must bring the size to exactly
        // 1.
        pulse.pulse = false;
        game.Step();
        Assert.Equal(1, pulse.Object.Scale.X);
    }

    [Fact]
    public void Pictures_take_their_colour_and_keep_the_image_transparent()
    {
        using var game = TestGame.Start();
        var image = new Image { Color = Color.Black.Fade(0.5f) };
        IconTint.Colors["chest"] = new Color(1, 0, 0);
        IconTint.Apply(image, new Sprite(null, default, default) { Name = "chest" });
        Assert.Equal(new Color(1, 0, 0, 0.5f), image.Color);
        // A name without an entry gives white, not the colour that was there before; the image's
        // own alpha stays in both cases.
        IconTint.Apply(image, new Sprite(null, default, default) { Name = "coin" });
        Assert.Equal(new Color(1, 1, 1, 0.5f), image.Color);
        IconTint.Apply(null, null);
    }
}
