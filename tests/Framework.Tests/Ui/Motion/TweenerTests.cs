/*
 * Checks the tweeners and the handles they return: pausing, cancelling, completion callbacks, and
 * the values written on the way. Fade builds the same one-second fade in two ways, as a routine
 * and through a CustomTweener, and the tests that take isRoutine demand the same behaviour of
 * both. Most effects are read from _card and its _group, while callbacks write to _told, whose
 * text shows both order and repetition.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class TweenerTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly CanvasGroup _group = new();
    readonly SceneObject _card;
    string _told = "";

    public TweenerTests() => _card = _game.Add(new SceneObject("Card") { _group });

    public void Dispose() => _game.Dispose();

    [Theory, InlineData(true), InlineData(false)]
    public void A_handle_pauses_for_the_longest_request_and_tells_its_last_callbacks_once(bool isRoutine)
    {
        var fade = Fade(isRoutine);
        fade.SetOnComplete(() => _told += "replaced");
        fade.SetOnComplete(word => _told += word, "second");
        // A plain callback and one with an argument are kept apart: this replaces "replaced" but
        // leaves "second" in place. The plain one is told first, although it was set last.
        fade.SetOnComplete(() => _told += "first ");
        _game.Play(0.5f);
        fade.PauseForFewFrames(2);
        // The longer request counts, not the sum: after four steps the fade is still paused, and
        // the fifth frees it, where 2 + 5 would have held it for seven.
        fade.PauseForFewFrames(5);
        var alpha = _group.Alpha;
        _game.Step(4);
        Assert.Equal((true, alpha), (fade.IsPaused, _group.Alpha));
        _game.Step();
        Assert.False(fade.IsPaused);
        _game.Play(0.7f);
        // The fade is over by now, at 1.2 seconds of playing, so asking for the callbacks again
        // must not repeat them.
        fade.Cancel(callOnComplete: true);
        Assert.Equal((1f, "first second", false), (_group.Alpha, _told, fade.KeepsWaiting));
    }

    [Theory]
    [InlineData(true, "cancel", ""), InlineData(true, "complete", "done"), InlineData(true, "destroy", "")]
    [InlineData(false, "cancel", ""), InlineData(false, "complete", "done"), InlineData(false, "destroy", "")]
    public void A_tween_that_is_cut_short_stays_where_it_is_and_keeps_nobody_waiting(bool isRoutine, string how, string told)
    {
        var fade = Fade(isRoutine);
        fade.SetOnComplete(() => _told += "done");
        _game.Play(0.5f);
        if (how == "destroy") _card.Destroy();
        else fade.Cancel(how == "complete");
        _game.Play(1);
        Assert.Equal((told, false), (_told, fade.KeepsWaiting));
        // Even a cancel that calls back as completed does not jump to the end: alpha stays near
        // the half reached before the cut.
        Assert.Equal(0.5f, _group.Alpha, 0.1f);
    }

    [Fact]
    public void A_swinging_curve_takes_the_scale_beyond_its_end_but_not_the_alpha_even_while_the_game_stands_still()
    {
        Time.Scale = 0;
        // At its peak of 1.5 the curve would give an alpha of 1.2, which is held at 0.8, while the
        // scale may reach 1 + 1.5 = 2.5. It ends at 0.9, yet both values must finish exactly on
        // their targets, not at 0.72 and 1.9.
        var swing = Curve.Through((0, 0), (0.5f, 1.5f), (1, 0.9f));
        _ = new CustomAlphaAndScaleTweenerDescrPlinthUI(_card, 0, 0.8f, 0, 1, swing, 1, 2, swing, ignoreTimeScale: true);
        _game.Play(0.53f);
        Assert.Equal(0.8f, _group.Alpha);
        Assert.Equal(2.5f, _card.Scale.X, 0.02f);
        _game.Play(0.6f);
        Assert.Equal((0.8f, new Vector3(2)), (_group.Alpha, _card.Scale));
    }

    [Fact]
    public void A_fade_without_a_group_says_so_and_completes()
    {
        _game.Expect("There is no tweenTarget Bare");
        // The fade would last nine seconds, but with no group to fade it must complete within one
        // step, so that nobody waits for it.
        new CoroutinePlinthUIAlphaTweenDescr(new SceneObject("Bare"), 0, 1, 0, 9, Curve.Line(0, 1), false)
            .SetOnComplete(() => _told = "done");
        _game.Step();
        Assert.Equal("done", _told);
    }

    [Fact]
    public void The_tweeners_of_scale_turn_and_text_colour_start_from_what_is_there()
    {
        // With no duration the end value is written inside Begin, and the tweener is left
        // disabled.
        Assert.False(TweenCanvasInGame.Begin(_card, 0, 1.2f).Enabled);
        Assert.Equal(new Vector3(1.2f), _card.Scale);

        _card.Angle = 10;
        var turn = new TweenRotateAround { axis = Vector3.UnitZ, to = 360 };
        _card.Add(turn);
        _game.Step(1, 0.25f);
        // A quarter of the 360 degrees is 90, added to the 10 that the card already had.
        Assert.Equal(100, _card.Angle, 0.01f);

        Assert.Equal(Color.White, TweenTextColor.Begin(_card, 0, Color.Black).value);
        var label = new Label { Color = Color.Black };
        var colour = TweenTextColor.Begin(_game.Add(new SceneObject { label }), 1, new Color(0.5f, 0, 0));
        // Sampling past the end must stop at the target: carried on to 1.5, red would be 0.75
        // instead of 0.5.
        colour.Sample(1.5f, finished: false);
        Assert.Equal((Color.Black, new Color(0.5f, 0, 0)), (colour.from, label.Color));
    }

    [Theory, InlineData(true, -1), InlineData(false, 1)]
    public void A_vortex_sets_off_half_inwards_and_ends_near_its_target(bool clockwise, float side)
    {
        SceneObject coin = _game.Add(new SceneObject(at: new Vector3(10, 0, 0))), there = _game.Add(new SceneObject());
        _game.Step();
        TweenVortex.SimpleVortex([coin, there], _card, duration: 3, velocity: 6, clockwise);
        // The coin has already moved when the call returns. It goes as far sideways as inwards, so
        // 10 - X equals Y up to the sign, which is negative for clockwise.
        Assert.Equal(side * (10 - coin.Position.X), coin.Position.Y, 1e-4f);
        _game.Play(3.1f);
        Assert.InRange(coin.Position.Length(), 0, 0.11f);
        // This object starts on the target and has no direction to go, so it must stay exactly
        // where it is.
        Assert.Equal(Vector3.Zero, there.Position);
    }

    CustomTweenDescr Fade(bool isRoutine)
    {
        if (isRoutine) return new CoroutinePlinthUIAlphaTweenDescr(_card, 0, 1, 0, 1, Curve.Line(0, 1), ignoreTimeScale: false);
        var fader = new FadeIn { duration = 1 };
        _card.Add(fader);
        return fader.TweenSelf();
    }

    sealed class FadeIn : CustomTweener
    {
        public override CustomTweenDescr TweenTarget(EngineObject? target) =>
            Describe(((SceneObject)target!).Get<CanvasGroup>()!.FadeTo(1, duration).From(0));
    }
}
