/*
 * Collects a text in a window and hands it to the listeners of OnSend or OnDecline. OpenedElement
 * resets the text, labels and button; typing then updates the button through UpdateSendButton.
 * Send switches to the thanks and tells OnSend, and the window stays until Close hides it.
 * ClosedElement reports a decline if nothing was sent.
 */
namespace Spindrift.Engagement;

/// <summary>Lets the player write feedback to the studio. It stays open after sending, and removes all listeners when it closes.</summary>
public sealed class RatingFeedbackScreen : UIDisplayWindow
{
    /// <summary>The longest text that fits into the input field.</summary>
    const int LongestText = 400;

    public float inactiveSendAlpha = 0.5f;

    readonly InputField _input = new()
    {
        Label = new Label { Style = Fonts.Body(40), Align = TextAlign.Left, Anchor = TextAnchor.Top, Wraps = true, SmallestSize = 24 },
        Limit = LongestText,
        HasLines = true,
    };

    readonly PushButton _send = new() { TextSize = 52 };
    readonly CanvasGroup _sendGroup = new();
    readonly LocalizedText _words = new(), _leaveText = new();
    bool _isSent;

    public event Action<string>? OnSend, OnDecline;

    public static PathAndBundleNamePair Link => Bundled.Link(Bundled.Lobby, nameof(RatingFeedbackScreen));

    /// <summary>
    /// Spaces and line breaks alone count as no text.
    /// </summary>
    bool HasText => !string.IsNullOrWhiteSpace(_input.Text);

    public void Send()
    {
        if (!HasText) return;
        // Marks the text as sent before the listeners run, so a listener that closes the window
        // causes no decline.
        ShowSent(true);
        _words.Object.PopIn();
        Events.Tell(OnSend, _input.Text);
    }

    public void Close() => HideWindow();

    protected override SceneObject Layout()
    {
        var hint = Fonts.BodyLight(40, Palette.Mist).Tells();
        hint.Anchor = TextAnchor.Top;
        (_input.Hint, _input.Changed, _send.Clicked) = (hint.In(Inside()).Key("feedback_hint"), _ => UpdateSendButton(), Send);
        return Panels.Of(new Insets(Panels.Margin, 52, Panels.Margin, 62), spacing: 34,
            Panels.Title().In(Box.Of(720, 114)).Key("feedback_title"),
            Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).With(_words),
            new WellFace().In(Box.Across(400), _input.Hint, _input.Label.In(Inside())).With(_input).Named("Text"),
            new Row { Spacing = 30 }.In(Box.Across(144),
                new PushButton { Tones = Tones.Neutral, TextSize = 52, Clicked = Close }
                    .In(Box.Of(388, 136)).Named("Cancel").With(_leaveText),
                _send.In(Box.Of(388, 136)).Named("Send").Key("feedback_send").With(_sendGroup)))
            .Closable(Close);

        static Box Inside() => Box.Fill(32, 26, 32, 26);
    }

    protected override void OpenedElement()
    {
        _input.Text = "";
        ShowSent(false);
        // Called directly so that the button is right even if setting the text raises no change.
        UpdateSendButton();
    }

    protected override void ClosedElement()
    {
        // Listeners are told before they are removed; the other order would lose the decline. The
        // text goes along, so a half-written one reaches OnDecline.
        if (!_isSent) Events.Tell(OnDecline, _input.Text);
        OnSend = OnDecline = null;
    }

    void ShowSent(bool isSent)
    {
        _isSent = isSent;
        _words.SetKey(isSent ? "feedback_thanks" : "feedback_text");
        _leaveText.SetKey(isSent ? "ok" : "feedback_cancel");
    }

    /// <summary>
    /// Interactable blocks the click, and the alpha of the group makes that visible.
    /// </summary>
    void UpdateSendButton() => (_send.Interactable, _sendGroup.Alpha) = (HasText, HasText ? 1 : inactiveSendAlpha);
}
