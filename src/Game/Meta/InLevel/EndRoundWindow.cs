/*
 * Pauses the game while it asks for confirmation, and shows how much of the level is already done.
 * Wake connects the buttons once, while OpenedElement chooses the texts and restarts the dial at
 * each opening. Both answers close the window through PressNo; PressYes then also ends the level
 * through its current owner.
 */
namespace Spindrift.Meta;

/// <summary>Asks whether to leave the running level. Modes can provide their own texts.</summary>
public sealed class EndRoundWindow : UIDisplayWindow
{
    const float CaptionSize = 52;

    public FeelParameters m_feel = new() { m_useVibro = true, m_vibrationPresetType = VibrationPresetType.Selection };

    readonly Label m_titleText = Fonts.Display(84).Lifted().Says().Shrinks(40),
        m_questionText = Fonts.Body(42).Tells(align: TextAlign.Centre).Shrinks(28);

    readonly PushButton m_yesButton = new() { Tones = Tones.Damage, TextSize = CaptionSize },
        m_noButton = new() { Tones = Tones.Primary, TextSize = CaptionSize, Breathes = true },
        m_closeButton = new() { Tones = Tones.Neutral, Icon = Icons.Close };

    readonly DialFace _dial = new();

    protected override bool PausesGame => true;

    /// <summary>
    /// Looked up at each use instead of being stored, so the texts follow the language in force
    /// when the window opens.
    /// </summary>
    static InfiniteExitTexts DefaultTexts =>
        new(Loc.Get("end_round_title"), Loc.Get("end_round_confirm"), Loc.Get("yes"), Loc.Get("no"));

    protected override SceneObject Layout() => new PanelFace().At(90, 660, 900, 730,
        _dial.At(270, -190, 360, 360, new Icon(Icons.Home).In(Box.Of(150, 150))),
        m_titleText.At(60, 196, 780, 110),
        new WellFace { Radius = 30 }.At(60, 326, 780, 170, m_questionText.In(Box.Fill(24, 12, 24, 12))),
        m_yesButton.At(60, 536, 370, 130),
        m_noButton.At(470, 536, 370, 130),
        m_closeButton.At(818, -14, 96, 96));

    protected override void OpenedElement()
    {
        ApplyTexts(Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current?.ExitTexts ?? DefaultTexts);
        Resolver.Find<IVFXSystem>()?.Discard(Currency.Cash);        // notes that are still on their way would fly over the window
        // Shows the progress that would be lost.
        var (passed, all) = RunProgress.Rings();
        // A count left from an earlier opening would otherwise go on writing to the same dial.
        _dial.Object.CancelTweens();
        // The cast comes before the division, so 3 of 12 rings give 0.25. The count runs on
        // unscaled time because this window pauses the game.
        _dial.Object.Count(0, (float)passed / all, 0.5f, reached => _dial.Share = reached).Ease(Ease.SineOut).Unscaled();
    }

    protected override void Wake()
    {
        m_questionText.Anchor = TextAnchor.Middle;
        m_yesButton.Clicked = PressYes;
        m_noButton.Clicked = m_closeButton.Clicked = PressNo;
    }

    void PressYes()
    {
        // Plays the feedback and hides the window before the level is told to end. If no live
        // owner is found, closing is all that happens.
        PressNo();
        Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current.Live()?.PrematureExit();
    }

    void PressNo()
    {
        m_feel.Play();
        HideWindow();
    }

    /// <summary>Applies the texts of a mode. Those that it leaves out keep their default.</summary>
    void ApplyTexts(InfiniteExitTexts texts)
    {
        m_titleText.Text = texts.title ?? m_titleText.Text;
        m_questionText.Text = texts.question ?? m_questionText.Text;
        m_yesButton.Text = texts.confirm ?? m_yesButton.Text;
        m_noButton.Text = texts.cancel ?? m_noButton.Text;
        // Gives both captions the smaller of the two fitting sizes, so they match: fits of 52 and
        // 40 make both 40. This has to follow the new captions, since their length decides what
        // fits.
        m_yesButton.LargestFit = m_noButton.LargestFit = MathF.Min(m_yesButton.Fit, m_noButton.Fit);
    }
}
