/*
 * Shows one of two faces, a question or a failure message, and runs the sign-in that the request
 * supplies. ShowAsync leaves the request in a shared slot, and OpenedElement takes it from there.
 * Both the yes and the retry button lead to OnYes, whose result arrives in OnLoginEnded: success
 * closes the window, failure shows the other face. Closing without an answer can count as
 * declining, and _isAnswered prevents a second answer.
 */
namespace Spindrift.Framework;

/// <summary>
/// Asks the player to sign in to the game service before an online leaderboard opens, and offers to retry after a failure.
/// </summary>
public sealed class PlatformLoginPopup : UIDisplayWindow
{
    public const string DefaultMessageKey = "leaderboard_login_prompt_gpgs";

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Ui, nameof(PlatformLoginPopup));

    /// <summary>
    /// ShowWindowAsync takes only a link, so the request reaches the window through this slot.
    /// </summary>
    sealed class Pending
    {
        public PlatformLoginRequest? Request;
    }

    /// <summary>Whether closing the popup without an answer, by the back key or a scene change, counts as declining.</summary>
    public bool declineOnClose = true;

    readonly OnOffObjects _questionState = new(), _failedState = new();
    readonly LocalizedText _titleLocalize = new("login_title"), _messageLocalize = new(DefaultMessageKey),
        _failedMessageLocalize = new("login_failed"), _declineLocalize = new("login_not_now");

    readonly PushButton _yesButton, _tryAgainLaterButton, _declineButton;
    PlatformLoginRequest? _request;
    /// <summary>
    /// _isLoggingIn is set while a result is awaited; _isAnswered is set by a sign-in or by
    /// declining.
    /// </summary>
    bool _isLoggingIn, _isAnswered;

    public PlatformLoginPopup()
    {
        _yesButton = new PushButton { IsDisplay = true, TextSize = 76, Clicked = OnYes };
        _tryAgainLaterButton = new PushButton { IsDisplay = true, TextSize = 76, Clicked = OnYes };
        _declineButton = new PushButton { Tones = Tones.Neutral, TextSize = 44, Clicked = OnDecline };
    }

    /// <summary>Shows the popup and waits until it has closed. Ends at once in a scene without windows.</summary>
    public static IEnumerator ShowAsync(PathAndBundleNamePair link, PlatformLoginRequest? request)
    {
        if (S.DI<IWindowsManager>() is not { } windows) yield break;
        var pending = Game.Shared<Pending>();
        pending.Request = request;
        yield return windows.ShowWindowAsync(link);
        // Clears a request that no window took, unless another call has stored its own meanwhile.
        if (pending.Request == request) pending.Request = null;
    }

    /// <inheritdoc cref="ShowAsync(PathAndBundleNamePair, PlatformLoginRequest?)"/>
    public static IEnumerator ShowAsync(PlatformLoginRequest? request) => ShowAsync(Link, request);

    public void OnYes()
    {
        if (_isLoggingIn || _isAnswered) return;
        // With nothing to run, the window just closes, which counts as declining if declineOnClose
        // is set.
        if (_request?.Login is not { } login)
        {
            Close();
            return;
        }
        // Must come before the call: login may report its result at once, and OnLoginEnded ignores
        // results while this is not set.
        SetLoggingIn(true);
        try
        {
            login(OnLoginEnded);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            // An exception counts as a failed login. If login had already reported a result, this
            // call does nothing.
            OnLoginEnded(false);
        }
    }

    public void OnDecline()
    {
        if (_isLoggingIn) return;
        // Called here so that Declined is told even if declineOnClose is false; the close that
        // follows does not tell it again.
        Decline();
        Close();
    }

    public void Close() => HideWindow();

    public void OnLoginFailed() => SetFailed(true);

    public void ShowFailed(string? messageKey, bool canRetry)
    {
        SetFailed(true);
        SetKeyIfAny(_failedMessageLocalize, messageKey);
        // Without this button the player can only decline or close.
        _tryAgainLaterButton.Object.ActiveSelf = canRetry;
    }

    /// <summary>
    /// Both faces share one column and keep their objects in lists that SetFailed switches. The
    /// title and the decline button belong to neither.
    /// </summary>
    protected override SceneObject Layout()
    {
        _questionState.onObjects = [Picture(Icons.Trophy, Palette.Saffron), Sentence(_messageLocalize), Answer(_yesButton, "login_yes")];
        _failedState.onObjects =
            [Picture(Icons.Close, Palette.Coral), Sentence(_failedMessageLocalize), Answer(_tryAgainLaterButton, "try_again")];
        return Panels.Of(new Insets(70, 44, 70, 62), spacing: 40, [
            Panels.Title().In(Box.Across(116)).With(_titleLocalize),
            .. _questionState.onObjects!,
            .. _failedState.onObjects!,
            _declineButton.In(Box.Of(480, 110)).With(_declineLocalize),
        ]);

        static SceneObject Picture(string icon, Color ring) =>
            new MedallionFace { Color = ring, Width = 14 }.In(Box.Of(260, 260), new Icon(icon).In(Box.Of(144, 144)));

        static SceneObject Sentence(LocalizedText text) =>
            Fonts.Body(47).Tells(align: TextAlign.Centre).In(Box.Across()).With(text);

        static SceneObject Answer(PushButton button, string key) => button.In(Box.Across(156)).Key(key);
    }

    protected override void OpenedElement()
    {
        // Emptying the slot keeps a later window from taking the same request. Without a request
        // the default texts stay.
        var pending = Game.Shared<Pending>();
        (_request, pending.Request) = (pending.Request, null);
        SetKeyIfAny(_titleLocalize, _request?.TitleKey);
        SetKeyIfAny(_messageLocalize, _request?.MessageKey);
        SetKeyIfAny(_declineLocalize, _request?.DeclineKey);
        SetFailed(false);
    }

    protected override void ClosedElement()
    {
        // Closing during a login also counts as declining; after a sign-in _isAnswered makes
        // Decline return early.
        if (declineOnClose && !Game.IsQuitting) Decline();
    }

    static void SetKeyIfAny(TextOfKey localize, string? key)
    {
        if (!string.IsNullOrEmpty(key)) localize.SetKey(key);
    }

    void OnLoginEnded(bool isSignedIn)
    {
        // Ignores a result that comes after the window was hidden, or a second time.
        if (!isVisible || !_isLoggingIn) return;
        SetLoggingIn(false);
        // Set before Close, or ClosedElement would treat the sign-in as declining.
        _isAnswered = isSignedIn;
        if (isSignedIn) Close();
        else OnLoginFailed();
    }

    void Decline()
    {
        if (_isAnswered) return;
        // Set before the callback runs, so that a callback that closes the window cannot cause a
        // second one.
        _isAnswered = true;
        Events.Tell(_request?.Declined);
    }

    void SetFailed(bool hasFailed)
    {
        _questionState.SetStatus(!hasFailed);
        _failedState.SetStatus(hasFailed);
    }

    /// <summary>
    /// Blocks all three buttons while a result is awaited, and frees them for another try after a
    /// failure.
    /// </summary>
    void SetLoggingIn(bool value)
    {
        _isLoggingIn = _yesButton.IsBusy = _tryAgainLaterButton.IsBusy = value;
        _declineButton.Interactable = !value;
    }
}
