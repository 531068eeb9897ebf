/*
 * Plays one timed animation for each card reported by DuelLevelManager.OnBotPerkApplied. Enqueue
 * starts at once if nothing is showing, and otherwise shortens the current toast. Update advances
 * _time and calls Pose until the fade is over, then ShowNext takes the next card or leaves the
 * toast idle. ShowNext fixes the layout that depends on the text, while Pose derives each moving
 * value from _time and the hold, so uneven frames do not distort the motion.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>Announces each card that the rival takes, one after the other, with its picture and name.</summary>
public sealed class DuelOpponentPerkToast : Component
{
    const float FlightDuration = 0.45f, FlightStartScale = 0.4f, FlightSpin = -200, FlightArc = 40;
    const float FlashStart = 0.35f, FlashDuration = 0.5f, FlashGlowScale = 1.3f, FlashPunch = 0.25f;
    const float LabelStart = 0.3f, LabelDuration = 0.25f, LabelSlide = 40;
    const float HoldUntil = 2.6f, QueuedHoldUntil = 1.6f, FadeDuration = 0.35f;
    const float IconSize = 68, Padding = 30, Height = 96;
    const string NameColor = "FF9A84";

    public Vector2 m_flyFrom = new(316, 0);
    public float m_labelMaxWidth = 640, m_gap = 14;

    readonly CanvasGroup m_group = new() { Alpha = 0, BlocksTouches = false }, _plateGroup = new();
    readonly Image m_iconImage = new() { KeepsAspect = true };
    readonly GlowFace m_glow = new() { Blur = 26 };
    readonly Label m_labelText = Fonts.Body(38).Says(align: TextAlign.Left).Shrinks(24);
    readonly SceneObject _plate;
    readonly Queue<OfferCard> _queue = [];
    Vector2 _iconRest, _labelRest;
    /// <summary>
    /// Seconds since the current card appeared, and the moment at which its fade begins.
    /// </summary>
    float _time, _holdUntil;

    public DuelOpponentPerkToast()
    {
        _plate = new WellFace { Radius = 1000, Darkness = 0.88f, Line = Palette.Coral, LineWidth = 4 }
            .In(Box.Of(0, Height)).With(_plateGroup);
        this.At(540, 366, 0, Height,
            _plate, m_glow.In(Box.Of(IconSize, IconSize)), m_iconImage.In(Box.Of(IconSize, IconSize)), m_labelText.In(Box.Of(0, Height)))
            .With(m_group);
    }

    /// <summary>The card being announced, or null.</summary>
    public OfferCard? Showing { get; private set; }

    public void Enqueue(OfferCard card)
    {
        _queue.Enqueue(card);
        // A waiting card cuts the hold from 2.6 s to 1.6 s. If 2 s have already passed, the fade
        // starts right there instead of jumping ahead. The outer minimum leaves a toast that is
        // already fading as it is.
        if (Showing is null) ShowNext();
        else _holdUntil = MathF.Min(_holdUntil, MathF.Max(_time, QueuedHoldUntil));
    }

    protected override void Enable() => DuelLevelManager.OnBotPerkApplied += Enqueue;

    protected override void Disable()
    {
        DuelLevelManager.OnBotPerkApplied -= Enqueue;
        // Cards still waiting are dropped, so they do not turn up when the toast is enabled again.
        _queue.Clear();
        (Showing, m_group.Alpha) = (null, 0);
    }

    protected override void Update()
    {
        if (Showing is null) return;
        if ((_time += Time.UnscaledDelta) < _holdUntil + FadeDuration) Pose();
        else ShowNext();
    }

    void ShowNext()
    {
        (Showing, m_group.Alpha) = (_queue.TryDequeue(out var card) ? card : null, 0);
        if (card is null) return;
        m_iconImage.Sprite = card.cardConfig.cardSprite;
        m_labelText.Text = Loc.Format("duel_opponent_perk", $"<color=#{NameColor}>{card.cardConfig.DisplayName}</color>");
        var words = MathF.Min(m_labelText.PreferredSize.X + 2, m_labelMaxWidth);
        // Picture, gap and words are centred as one row. With words 200 wide the row is 68 + 14 +
        // 200 = 282, which puts the picture's centre at -107 and the label's at 41.
        var row = IconSize + m_gap + words;
        (_iconRest, _labelRest) = (new Vector2((IconSize - row) / 2, 0), new Vector2((row - words) / 2, 0));
        m_labelText.Object.Box!.SizeDelta = new Vector2(words, Height);
        _plate.Box!.SizeDelta = new Vector2(row + 2 * Padding, Height);
        m_glow.Object.Box!.Place = _iconRest;
        (_time, _holdUntil) = (0, _queue.Count > 0 ? QueuedHoldUntil : HoldUntil);
        // Also raises the alpha that was set to 0 above, so the new card shows from this frame on.
        Pose();
    }

    void Pose()
    {
        float flight = Share(0, FlightDuration), flash = Share(FlashStart, FlashDuration);
        // BackOut carries the picture slightly past its place before it settles. The light rises
        // and falls once, and the test makes it exactly 0 at the end, which the sine of a rounded
        // pi is not, so the glow is switched off.
        float way = Easing.At(Ease.BackOut, flight), light = flash < 1 ? MathF.Sin(MathF.PI * flash) : 0;
        var written = Easing.At(Ease.CubicOut, Share(LabelStart, LabelDuration));
        m_group.Alpha = 1 - Share(_holdUntil, FadeDuration);

        var icon = m_iconImage.Object;
        icon.Box!.Place = Vector2.Lerp(m_flyFrom, _iconRest, way) + new Vector2(0, FlightArc * MathF.Sin(MathF.PI * flight));
        // The spin dies out towards landing: -200 at the start, -25 at half the flight, 0 at the
        // end.
        icon.Angle = FlightSpin * MathF.Pow(1 - flight, 3);
        icon.Scale = new Vector3(FlightStartScale + (1 - FlightStartScale) * way + FlashPunch * light);
        // Fully opaque after a third of the flight.
        m_iconImage.Color = Color.White.Fade(MathF.Min(1, 3 * flight));

        m_glow.Object.Scale = new Vector3(0.6f + (FlashGlowScale - 0.6f) * Easing.At(Ease.CubicOut, flash));
        (m_glow.Color, m_glow.Enabled) = (Palette.Coral.Fade(light), light > 0);
        m_labelText.Object.Box!.Place = _labelRest - new Vector2(LabelSlide * (1 - written), 0);
        (m_labelText.Color, _plateGroup.Alpha) = (Palette.Lamp.Fade(written), written);
    }

    /// <summary>
    /// Progress of a phase, held at 0 before it and at 1 after it. For the flash, which starts at
    /// 0.35 s and lasts 0.5 s, a time of 0.6 s gives 0.5.
    /// </summary>
    float Share(float from, float seconds) => Math.Clamp((_time - from) / seconds, 0, 1);
}
