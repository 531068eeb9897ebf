/*
 * Draws the coloured plate and round medallion of a card's window and lays the picture, name,
 * level and copy bar over them. Show fills in a card's state at once, and Celebrate then animates
 * from that state, so it has to come after Show, which cancels a running bar animation. Calm ends
 * the ring, flash and particles before another card is shown.
 */
using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>The upper part of a card's window with picture, name, level and copies, in the colours of its kind.</summary>
sealed class CardInfoHead : Drawable
{
    internal const float Height = 386;

    const float Radius = 44, Medallion = 322, MedallionUp = 28, BarTime = 0.45f;

    readonly Icon m_cardIcon = new();
    readonly Label m_cardNameText = Fonts.Display(104, Palette.White).Lifted().Says().Shrinks(50),
        m_cardLevel = Fonts.Action(42, Palette.Ink).Says().Shrinks(), m_cardCount = Fonts.Number(44, Palette.White).Lifted().Says();

    readonly BarFace m_cardProgress = new() { Tones = Tones.Second, ShowsFull = true };
    readonly MedallionFace _ring = new() { Width = 13 };
    readonly GlowFace _flash = new() { Color = Color.Clear, Blur = 110 };
    readonly ParticleSystem m_particleSystem = Paper.Cannon();
    /// <summary>
    /// Set by Show from the colours of the card's kind, and used by Draw for both the plate and the
    /// medallion, so that they match.
    /// </summary>
    Paint _paint;

    internal SceneObject Layout(float width)
    {
        m_particleSystem.Shape = new() { Radius = Medallion / 2, Thickness = 0 };
        (m_particleSystem.StartSpeed, m_particleSystem.StartLifetime, m_particleSystem.Drag) = ((300, 1300), (0.7f, 1.6f), 0.85f);
        var box = Box.FromTop(Height);
        // The window's column must not stack the head with the other rows; its top padding is
        // derived from Height to keep this space free.
        box.IgnoresLayout = true;
        return this.In(box,
            new SceneObject("Medallion", Box.On(0.5f, 1, 296, 296, y: MedallionUp))
            {
                _ring.In(Box.Fill()), _flash.In(Box.Of(220, 220)), m_cardIcon.In(Box.Of(176, 176)),
            },
            m_cardNameText.At(40, 136, width - 80, 120),
            new PlateFace { Lip = 6 }.At(46, 274, 200, 76, m_cardLevel.In(Box.Fill(left: 18, right: 18))),
            m_cardProgress.At(272, 283, width - 318, 62, m_cardCount.In(Box.Fill())),
            m_particleSystem.In(Box.On(0.5f, 1, 0, 0, y: MedallionUp)));
    }

    internal void Show(CardStanding card)
    {
        var (top, bottom) = CardKinds.Colors(card.Config);
        _paint = new Paint(top, bottom);
        m_cardIcon.Name = card.Config.cardSprite?.Name ?? "";
        m_cardNameText.Text = ContentText.CardName(card.Config.cardName);
        m_cardLevel.Text = Loc.Format("level_n", card.Level + 1);
        m_cardCount.Text = $"<sprite=2> {card.CountText}";
        // A bar still falling from a level-up would otherwise overwrite the value set next.
        m_cardProgress.Object.CancelTweens();
        m_cardProgress.Value = card.Share;
    }

    /// <summary>Plays the level-up after the new level is shown: the ring spins, and the bar falls to the remaining copies.</summary>
    internal void Celebrate(float share)
    {
        m_particleSystem.Play();
        Swell.Play(m_cardIcon.Object, power: 2.5f);
        Swell.Play(m_cardLevel.Object.Parent!, power: 1.5f);
        _ring.Object.CancelTweens();
        _ring.Object.Count(0, 1, 0.8f, Flare).Ease(Ease.SineOut).Unscaled();
        // Starts from a full bar whatever it shows now, and ends at the share that Show has
        // already set.
        m_cardProgress.Object.Count(1, share, BarTime, left => m_cardProgress.Value = left).Ease(Ease.SineOut).Unscaled();
    }

    /// <summary>Stops the animation of a level-up, so that it does not continue on the next card.</summary>
    internal void Calm()
    {
        m_particleSystem.Stop(clear: true);
        _ring.Object.CancelTweens();
        // The end state of the flare: a full turn, which looks upright, and a flash faded to
        // nothing.
        Flare(1);
    }

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        // A dark edge from 5 units below the plate to 1 above its border; the plate is painted
        // afterwards and covers the overlap.
        painter.Fill(area with { Y = area.Y - 5, Height = 6 }, Palette.Abyss0);
        painter.Round(area, Corners.Top(Radius), _paint);
        // Must use the same offset as the box of the medallion in Layout, or the picture leaves
        // its circle.
        var centre = new Vector2(area.Centre.X, area.Top + MedallionUp);
        // Painted from large to small: radius 166 for the dark outline, 161 for the coloured rim
        // and 139 for the inner disc.
        painter.Circle(centre, Medallion / 2 + 5, Palette.Abyss0);
        painter.Circle(centre, Medallion / 2, _paint);
        painter.Circle(centre, Medallion / 2 - 22, new Paint(Palette.SteelLo, Palette.Abyss2));
    }

    void Flare(float way)
    {
        _ring.Object.Angle = -360 * way;
        _flash.Color = Palette.SaffronHi.Fade(1 - way);
    }
}
