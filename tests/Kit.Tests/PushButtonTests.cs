/*
 * Drives a PushButton through scripted touches and timed frames and checks its face, words, size,
 * weight and copies. Tests that need a living button go through Start, which puts it on a canvas;
 * Touch then feeds one phase of a finger and steps the game once. Clicks are counted in a field,
 * which begins at zero for each test because xUnit makes a new instance for each.
 */
using System.Numerics;
using Spindrift.Kit;

namespace Spindrift.Tests;

public class PushButtonTests
{
    /// <summary>
    /// Shared by Start and Touch: the game must be started with the same input that the touches are
    /// written to.
    /// </summary>
    readonly ScriptedInput _input = new();
    int _clicks;

    TestGame Start(PushButton button, float width = 300)
    {
        var game = TestGame.Start(new Devices { Input = _input });
        game.AddCanvas(button.At(0, 0, width, 110));
        return game;
    }

    void Touch(TestGame game, TouchPhase phase)
    {
        // The phase is only noticed in a step, so Began and Ended each need one of their own.
        _input.Touch(new Vector2(50, 1870), phase);
        game.Step();
    }

    [Fact]
    public void Face_and_words_go_down_together_and_come_back()
    {
        var button = new PushButton("Play", () => _clicks++);
        using var game = Start(button);
        var face = button.Object.Get<ButtonFace>()!;
        var words = button.Object.Children[0];

        Touch(game, TouchPhase.Began);
        game.Play(0.1f);
        Assert.Equal(1, face.Press);
        // The words are a child of their own and have to be lowered by just as much as the face
        // sinks, or they would seem to float.
        Assert.Equal(-face.Sunk, words.Box!.Place.Y);
        Touch(game, TouchPhase.Ended);
        game.Play(0.2f);

        Assert.Equal((1, 0f, 0f), (_clicks, face.Press, words.Box.Place.Y));
    }

    [Fact]
    public void A_button_that_is_off_lies_flat_and_is_deaf()
    {
        var button = new PushButton("Play", () => _clicks++) { Interactable = false };
        using var game = Start(button);
        Touch(game, TouchPhase.Began);
        // A whole tap is played, since a click would come only with the end of the touch.
        Touch(game, TouchPhase.Ended);
        Assert.Equal((0, true), (_clicks, button.Object.Get<ButtonFace>()!.IsOff));

        button.Interactable = true;
        // The face takes over the new state in a frame, not in the setter.
        game.Step();

        Assert.False(button.Object.Get<ButtonFace>()!.IsOff);
    }

    [Fact]
    public void Words_shrink_until_they_fit_and_grow_back()
    {
        var button = new PushButton("Ok");
        using var game = Start(button, width: 160);
        button.Text = "Unabhängigkeitserklärung";
        game.Step();
        var words = button.Object.Children[0];
        // Size is the width before scaling, so only the product is what is seen. At most 140 of
        // the button's 160 leaves a margin.
        Assert.InRange(words.Box!.Size.X * words.Scale.X, 100, 140);

        button.Text = "Ok";
        game.Step();

        Assert.Equal(1, words.Scale.X);
    }

    [Fact]
    public void One_that_breathes_pops_in_like_any_other()
    {
        var button = new PushButton("Play") { Breathes = true };
        using var game = Start(button);

        button.Object.PopIn(delay: 0.1f);
        game.Play(0.05f);
        // Half the delay has passed, and the button must stay unseen although breathing also works
        // on the scale.
        Assert.Equal(0, button.Object.Scale.X);
        game.Play(0.1f);
        // Now 0.05 s into the pop, the scale is on its way up; two seconds later only the breath
        // of 2.5 % either way is left.
        Assert.InRange(button.Object.Scale.X, 0.7f, 0.95f);
        game.Play(2);

        Assert.InRange(button.Object.Scale.X, 0.975f, 1.025f);
    }

    [Fact]
    public void The_enter_key_prefers_the_main_action_and_never_pays()
    {
        PushButton[] sorted =
        [
            new("Play") { Breathes = true }, new("Sign in"), new("OK") { Tones = Tones.Second }, new("Close") { Tones = Tones.Neutral },
        ];
        // Breathing weighs most, then the ordinary tones, then Second, and Neutral weighs nothing.
        Assert.Equal([3, 2, 1, 0], sorted.Select(static button => button.Weight));
        PushButton[] paying =
        [
            new("$4.99") { Tones = Tones.Buy }, new("Revive") { Tones = Tones.Ad }, new("Play") { HasPrice = true, Breathes = true },
            new("Get gold") { IsAside = true },
        ];
        // A tone of Buy or Ad, a price or standing aside each bring the weight to 0, even for a
        // button that breathes and would otherwise weigh 3.
        Assert.All(paying, static button => Assert.Equal(0, button.Weight));
    }

    [Fact]
    public void A_copy_of_a_living_button_is_a_button_of_its_own()
    {
        var button = new PushButton("Claim", () => _clicks++) { Icon = Icons.Gem };
        using var game = Start(button);

        var copy = button.Object.Copy();
        button.Object.Parent!.Add(copy);
        copy.Get<PushButton>()!.Text = "Claimed";
        game.Step();

        // Equal counts show that the copy did not build its parts a second time beside the copied
        // ones.
        Assert.Equal(button.Object.Children.Count, copy.Children.Count);
        Assert.Equal(["Claim", "Claimed"], new[] { button.Object, copy }.Select(o => o.AllBelow<Label>(inactive: true)[0].Text));
    }
}
