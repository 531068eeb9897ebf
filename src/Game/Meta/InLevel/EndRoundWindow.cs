namespace Spindrift.Meta;

/// <summary>Asks whether to leave the running level. A mode may word the question itself.</summary>
public sealed class EndRoundWindow : UIDisplayWindow
{
    const float CaptionSize = 52;

    public FeelParameters m_feel = new() { m_useVibro = true, m_vibrationPresetType = VibrationPresetType.Selection };

    readonly Label m_titleText = Type.Display(84).Lifted().Says().Shrinks(40),
        m_questionText = Type.Body(42).Tells(align: TextAlign.Centre);

    readonly PushButton m_yesButton = new() { Tones = Tones.Damage, TextSize = CaptionSize },
        m_noButton = new() { Tones = Tones.Primary, TextSize = CaptionSize, Breathes = true },
        m_closeButton = new() { Tones = Tones.Neutral, Icon = Icons.Close };

    protected override bool PausesGame => true;

    static InfiniteExitTexts DefaultTexts =>
        new(Loc.Get("end_round_title"), Loc.Get("end_round_confirm"), Loc.Get("yes"), Loc.Get("no"));

    protected override SceneObject Layout() => new PanelFace().At(90, 640, 900, 590,
        m_titleText.At(90, 66, 720, 110),
        m_questionText.At(70, 190, 760, 160),
        m_yesButton.At(60, 396, 370, 130),
        m_noButton.At(470, 396, 370, 130),
        m_closeButton.At(818, -14, 96, 96));

    protected override void OpenedElement()
    {
        var run = Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current as LevelManager;
        ApplyTexts(run?.InfiniteSession?.GetExitTexts() ?? run?.DungeonSession?.GetExitTexts() ?? DefaultTexts);
    }

    protected override void Wake()
    {
        m_yesButton.Clicked = PressYes;
        m_noButton.Clicked = m_closeButton.Clicked = PressNo;
    }

    void PressYes()
    {
        PressNo();
        Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current.Live()?.PrematureExit();
    }

    void PressNo()
    {
        m_feel.Play();
        HideWindow();
    }

    /// <summary>A text that the mode leaves out stays as it was.</summary>
    void ApplyTexts(InfiniteExitTexts texts)
    {
        m_titleText.Text = texts.title ?? m_titleText.Text;
        m_questionText.Text = texts.question ?? m_questionText.Text;
        m_yesButton.Text = texts.confirm ?? m_yesButton.Text;
        m_noButton.Text = texts.cancel ?? m_noButton.Text;
        m_yesButton.LargestFit = m_noButton.LargestFit = MathF.Min(m_yesButton.Fit, m_noButton.Fit);
    }
}
