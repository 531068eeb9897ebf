/*
 * Drives the platform sign-in popup in the lobby through success, failure, refusal and an
 * exception. Show runs the popup's coroutine and keeps it in _showing, whose end tells that the
 * popup has closed. The login callbacks are collected in _logins, so each test decides when and
 * how a sign-in is answered, and _declines counts the refusals.
 */
using Spindrift.App;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class SignInTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly List<Action<bool>> _logins = [];
    Routine _showing = null!;
    int _declines;

    public SignInTests()
    {
        new SpindriftApp { Scene = LobbyContext.Name }.BeginAndLoad();
        _game.Play(1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_failed_sign_in_can_be_tried_again_and_one_that_works_is_no_decline()
    {
        var popup = Show(new PlatformLoginRequest(_logins.Add, () => _declines++));
        Assert.Contains(Loc.Get(PlatformLoginPopup.DefaultMessageKey), Words(popup));
        Press(popup, "login_yes");
        // While the first sign-in is pending, a second yes and a decline are both ignored: there
        // is still one login and, at the end, no decline.
        popup.OnYes();
        popup.OnDecline();
        Assert.DoesNotContain(Loc.Get("login_yes"), Words(popup));
        Assert.Single(_logins)(false);
        Assert.Contains(Loc.Get("login_failed"), Words(popup));

        Press(popup, "try_again");
        // Trying again starts a new login with its own callback, hence the second entry.
        _logins[1](true);
        _game.Play(1);
        Assert.Equal((true, 0), (_showing.IsDone, _declines));
    }

    [Theory]
    [InlineData("not now")]
    [InlineData("back")]
    [InlineData("back while signing in")]
    public void Whatever_else_closes_it_declines_once(string how)
    {
        var popup = Show(new PlatformLoginRequest(_logins.Add, () => _declines++) { DeclineKey = "no", TitleKey = "" });
        Assert.Contains(Loc.Get("login_title"), Words(popup));
        // Unlike OnDecline, the back key does close the popup during a pending sign-in.
        if (how == "back while signing in") popup.OnYes();
        if (how == "not now") Press(popup, "no");
        else BackKey.Press();
        _game.Play(1);
        // Answers that arrive after the popup has closed must not count as another decline.
        _logins.ForEach(static late => late(false));
        Assert.Equal((true, 1), (_showing.IsDone, _declines));
    }

    [Fact]
    public void A_sign_in_that_throws_has_failed()
    {
        var popup = Show(new PlatformLoginRequest(static _ => throw new InvalidOperationException("no service")));
        // The exception is expected in the log, and the popup stays open and offers another try.
        _game.Expect("no service");
        popup.OnYes();
        Assert.Contains(Loc.Get("try_again"), Words(popup));
    }

    PlatformLoginPopup Show(PlatformLoginRequest request)
    {
        _showing = CoroutineRunner.Instance!.Run(PlatformLoginPopup.ShowAsync(request));
        // Loading the popup may take several frames; the limit of 600 keeps a missing popup from
        // hanging the test.
        for (var i = 0; i < 600 && Find.First<PlatformLoginPopup>() is null; i++)
        {
            _game.Finish();
            _game.Step();
        }
        _game.Play(0.5f);
        Assert.False(_showing.IsDone);
        return Find.First<PlatformLoginPopup>()!;
    }

    /// <summary>
    /// Finds the button by its translated text; Single fails when no active button, or more than
    /// one, carries it.
    /// </summary>
    static void Press(PlatformLoginPopup popup, string key) =>
        popup.Object.AllBelow<PushButton>(inactive: false).Single(button => button.Text == Loc.Get(key)).Click();

    static List<string> Words(PlatformLoginPopup popup) =>
        popup.Object.AllBelow<Label>(inactive: false).ConvertAll(static label => label.Text);
}
