/*
 * Tests the helpers around buttons: a locker that switches a button off while a coroutine runs, a
 * button that tells clicks from holds, and receivers of the back key. The constructor ties the
 * locker to Work, which takes one second, and UsableAndBusy reads the button and the busy sign
 * together.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ButtonSupportTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly Button _button = new();
    readonly SceneObject _busy = new("Busy");
    readonly AwaitableButtonLocker _locker;
    bool _throws;

    public ButtonSupportTests()
    {
        _locker = new AwaitableButtonLocker { uiElement = _button, awaitableElements = new() { onObjects = [_busy] } }.Init(Work);
        _game.Add(new SceneObject("Button") { _button, _locker, _busy });
    }

    public void Dispose() => _game.Dispose();

    (bool, bool) UsableAndBusy => (_button.Interactable, _busy.ActiveSelf);

    /// <summary>
    /// The clicks come at 0 and 0.6 s, so the answers come at 1.0 and 1.6 s. At 1.2 s one is still
    /// missing; at 1.8 s both are in.
    /// </summary>
    [Fact]
    public void A_waiting_button_is_off_until_the_last_of_its_answers_has_come()
    {
        _locker.Click();
        _game.Play(0.6f);
        _locker.Click();
        _game.Play(0.6f);
        Assert.Equal((false, true), UsableAndBusy);
        _game.Play(0.6f);
        Assert.Equal((true, false), UsableAndBusy);
    }

    [Theory]
    [InlineData("throws", true)]
    [InlineData("hidden", true)]
    [InlineData("disabled", false)]
    public void A_waiting_button_ends_in_the_state_that_it_was_last_given(string how, bool isUsable)
    {
        _locker.Click();
        // Setting this after the click is early enough, because Work reads it only when its second
        // is over.
        _throws = how == "throws";
        if (_throws) _game.Expect("No answer");
        if (how == "disabled") _locker.Disable();
        _button.Object.ActiveSelf = how != "hidden";
        // Hiding must free the button at once, without any time passing; the other cases wait for
        // Work to end.
        _game.Play(how == "hidden" ? 0 : 1.1f);
        Assert.Equal((isUsable, false), UsableAndBusy);
    }

    [Theory]
    [InlineData(0.3f, "click")]
    [InlineData(0.7f, "start hold")]
    [InlineData(2.2f, "start hold hold")]
    public void A_press_is_a_click_or_a_hold_that_repeats(float seconds, string expected)
    {
        var heard = new List<string>();
        IPressHandler button = new ClickAndHoldButton
        {
            onClick = () => heard.Add("click"), onStartHold = () => heard.Add("start"), onHold = () => heard.Add("hold"),
        };
        _game.Add(new SceneObject { (Component)button });
        button.Press(null!);
        _game.Play(seconds);
        // The two seconds after the release would reveal a hold that goes on repeating.
        button.Release(null!);
        _game.Play(2);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_blocked_receiver_swallows_the_back_key_and_one_that_is_gone_passes_it_on()
    {
        BackButtonReceiver older = new(), newer = new();
        var heard = "";
        _game.Add(new SceneObject { older, newer });
        older.Setup(() => heard += "older ");
        newer.Setup(() => heard += "newer ");
        BackKey.Press();
        newer.SetBlockBackButtonStatus(true);
        // True means that the key was consumed, though the blocked receiver runs no action and the
        // older one is not asked.
        Assert.True(BackKey.Press());
        _game.Game.DestroyNow(newer);
        BackKey.Press();
        Assert.Equal("newer older ", heard);
    }

    IEnumerator Work()
    {
        yield return Wait.Seconds(1);
        if (_throws) throw new InvalidOperationException("No answer");
    }
}
