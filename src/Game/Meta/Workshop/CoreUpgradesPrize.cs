using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Shows a prize that was just granted. Taps are ignored at first, as the player may still be buying upgrades.</summary>
public sealed class CoreUpgradesPrize : UIDisplayWindow, IWindowBackHandler
{
    const float FadeSeconds = 1, TapAfter = 2;

    public FeelParameters m_feel = FeelParameters.Of(SoundNumber.LevelUp, VibrationPresetType.Success);

    readonly Label m_titleText = Fonts.Display(136, Palette.Saffron).Lifted().Says().Shrinks(60),
        m_valueText = Fonts.Body(56).Lifted().Tells(align: TextAlign.Centre),
        m_iconText = Fonts.Number(120, Palette.White).Lifted().Says(align: TextAlign.Right);

    readonly Icon m_prizeIcon = new();
    readonly CanvasGroup m_canvasGroup = new(), m_textCG = new();
    readonly Button m_tapToClose = new() { Weight = 1 };
    readonly ParticleSystem _paper = Paper.Cannon();
    WorkshopPrize? _prize;
    int? _index;

    protected override bool IsFullScreen => true;

    public void ShowPrize(WorkshopPrize prize)
    {
        if (BehaviourMenuWindows.Current is not { } windows) return;
        _prize = prize;
        windows.ShowWindow(_index ??= windows.AddFactory((_, built) => built(this)));
    }

    /// <summary>Closes the prize. Also called by the back key.</summary>
    public void PressButton()
    {
        if (m_tapToClose.Interactable) HideWindow();
    }

    void IWindowBackHandler.HandleBack() => PressButton();

    protected override SceneObject Layout()
    {
        m_tapToClose.Clicked = PressButton;
        var cannon = _paper.At(540, 900, 0, 0);
        (cannon.Angle, _paper.Shape.Arc) = (40, 100);
        return new DimFace { Color = Palette.Abyss0.Fade(0.96f) }.In(Box.Fill(),
            new SceneObject("Prize", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                m_canvasGroup.In(Box.Fill(),
                    new RaysFace { Color = Palette.SaffronLo.Fade(0.4f), IsLight = true, Length = 760, Speed = 12 }.At(540, 860, 0, 0),
                    new GlowFace { Color = Palette.SaffronLo.Fade(0.5f), Blur = 200 }.At(360, 680, 360, 360),
                    m_valueText.At(110, 1130, 860, 160)),
                cannon,
                m_titleText.At(60, 420, 960, 160),
                new TileFace { Radius = 84, Frame = Palette.Saffron, FrameWidth = 12, Paint = new(Palette.Abyss5, Palette.Abyss3) }
                    .At(370, 690, 340, 340, m_prizeIcon.In(Box.Of(230, 230)), m_iconText.At(0, 236, 372, 140)),
                Fonts.Label(42, Palette.Foam).Says().Shrinks().At(90, 1420, 900, 60).Key("workshop_prize_tap").With(m_textCG),
            }).With(m_tapToClose);
    }

    protected override void OpenedElement()
    {
        var prize = _prize!;
        (m_titleText.Text, m_valueText.Text) = (prize.LocalizedTitle, prize.Description);
        (m_prizeIcon.Name, m_iconText.Text) = (prize.Icon, prize.Gain == WorkshopGain.Rank ? "" : prize.Sign);
        m_feel.Play();
        _paper.Play();
        m_titleText.Object.PopIn();
        var tile = m_prizeIcon.Object.Parent!;
        tile.ScaleTo(1, 0.5f).From(0.2f).Ease(Ease.BackOut).Unscaled();
        if (prize.Gain == WorkshopGain.Coins) Goods.Fly(tile, (Currency.Coins, (long)prize.Amount));
        Run(Reveal());
    }

    IEnumerator Reveal()
    {
        (m_canvasGroup.Alpha, m_textCG.Alpha, m_tapToClose.Interactable) = (0, 0, false);
        m_canvasGroup.Fade(visible: true, FadeSeconds);
        yield return Wait.RealSeconds(TapAfter);
        m_textCG.Fade(visible: true);
        m_tapToClose.Interactable = true;
    }
}
