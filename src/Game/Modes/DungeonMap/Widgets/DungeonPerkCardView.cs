/*
 * Builds a perk offer as one scene object: At lays out the parts, and SetPerk, SetStatus and
 * SetBought fill them in and can be called again for another offer. The frame, icon, header and
 * texts share the group _card, which SetBought dims, while the status, price button, bought mark
 * and flash lie outside it and keep their strength. The outer group _whole belongs to Deal, which
 * hides the card at once and then turns it up through Turn.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>An offer of the perk shop with its price.</summary>
/// <param name="gameLayout">Whether it has the game's layout; otherwise the ribbon's word is the title, and the rarity is below the
/// icon.</param>
public sealed class DungeonPerkCardView(bool gameLayout = true) : Component
{
    public const float Width = 328, Height = 742;
    /// <summary>
    /// EffectWidth is both the width of the text's box in At and the limit against which SetEffect
    /// measures words, so the two must stay equal.
    /// </summary>
    const float BoughtAlpha = 0.46f, EffectWidth = 288, EffectSize = 31, SmallestEffectSize = 22, DealTime = 0.35f;

    static readonly Tones s_new = Ribbon(Color.Hex("#FFD900")), s_upgrade = Ribbon(Palette.Azure);

    readonly DungeonRarityFrameView _frame = new(gameLayout);
    readonly CanvasGroup _whole = new(), _card = new();
    readonly PlateFace _ribbon = new() { Radius = 12 };
    readonly GlowFace _flash = new() { Radius = 38, Blur = 50, Color = Color.Clear };
    readonly Icon _icon = new();
    readonly Label _header = Fonts.Display(32, Palette.Ink).Says(), _title = Fonts.Action(46, Palette.White).Says().Shrinks(),
        _rank = Fonts.Label(32, Palette.Foam).Says().Shrinks(), _status = Fonts.Body(32).Says().Shrinks(),
        _effect = Fonts.BodyLight(EffectSize, Palette.Lamp).Tells(align: TextAlign.Centre).Shrinks(SmallestEffectSize);

    readonly SceneObject _bought = new Row { Spacing = 12 }.At(20, 612, 288, 100,
        new Icon(Icons.Check).In(Box.Of(56, 56)), Fonts.Action(40, Palette.MintHi).Lifted().Says().In(Box.Fit()).Key("dngm_bought"));

    public DungeonButtonView PriceButton { get; } =
        new(new PushButton { Icon = DungeonIcons.Mana, TextSize = 66, IconSize = 64, HasPrice = true }) { gameSkin = gameLayout };

    public SceneObject At(float x, float y)
    {
        _effect.Anchor = TextAnchor.Middle;
        var header = gameLayout
            ? _ribbon.In(Box.From(-12, 116, 48), _header.In(Box.Fit())).With(new Row { Padding = new Insets(16, 0) })
            : _header.At(14, 28, 300, 46);
        var icon = gameLayout ? _icon.At(112, 155, 104, 104) : _icon.At(89, 90, 150, 150);
        return this.At(x, y, Width, Height,
            _card.In(Box.Fill(),
                _frame.Build(), icon, header, _title.At(26, 303, 276, 56), _rank.At(16, 354, 296, 46),
                _effect.At(20, 404, EffectWidth, 158)),
            _status.At(16, 560, 296, 40), PriceButton.At(20, 612, 288, 100).Named("PriceButton"),
            _bought, _flash.In(Box.Fill())).With(_whole);
    }

    public void SetPerk(string name, string icon, DungeonRarityFrameView.Rarity rarity, bool isUpgrade, string rankText, string effectText)
    {
        (_title.Text, _icon.Name, _frame.FrameRarity, _rank.Text) = (name, icon, rarity, rankText);
        (_header.Text, _ribbon.Tones) = isUpgrade ? (Loc.Get("dngm_upgrade"), s_upgrade) : (Loc.Get("dngm_new"), s_new);
        // Without the game's layout the ribbon is not placed, so the header's own colour has to
        // tell an upgrade from a new perk.
        if (!gameLayout) _header.Color = isUpgrade ? DungeonPalette.Mana : DungeonPalette.Start;
        SetEffect(effectText);
    }

    /// <summary>Shows the effect. The text shrinks rather than break a word.</summary>
    public void SetEffect(string text)
    {
        // Words are measured at full size, so a size left by an earlier, longer text must be
        // undone first.
        _effect.Size = EffectSize;
        var widest = 0f;
        foreach (var word in text.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            _effect.Text = word;
            widest = MathF.Max(widest, _effect.PreferredSize.X);
        }
        // Scales the size so that the widest word takes 97% of the column: a word 360 wide gives
        // 0.97 * 31 * 288 / 360, about 24. One 500 wide would give about 17 and is held at 22.
        if (widest > EffectWidth) _effect.Size = MathF.Max(SmallestEffectSize, 0.97f * EffectSize * EffectWidth / widest);
        _effect.Text = text;
    }

    public void SetStatus(string text, Color color) => (_status.Text, _status.Color) = (text, color);

    /// <summary>
    /// The bought mark and the price button have the same box, so exactly one of them is on.
    /// </summary>
    public void SetBought(bool bought) =>
        (_card.Alpha, _bought.ActiveSelf, PriceButton.Object.ActiveSelf) = (bought ? BoughtAlpha : 1, bought, !bought);

    /// <summary>Turns the card over in its place. It cannot be pressed before that.</summary>
    public void Deal(float delay)
    {
        Object.CancelTweens();
        // Applied before the delay starts, so the card is already invisible and deaf to touches
        // while it waits its turn.
        Turn(0);
        Object.Count(0, 1, DealTime, Turn).After(delay).Unscaled();
    }

    public void Flash()
    {
        Swell.Play(Object, power: 0.4f);
        _flash.Object.Count(0.7f, 0, 0.45f, strength => _flash.Color = Palette.Lamp.Fade(strength)).Ease(Ease.QuadOut).Unscaled();
    }

    static Tones Ribbon(Color color) => new(color, color, color, color, Palette.Ink);

    /// <summary>
    /// The card is opaque after a third of the turn and takes touches only at its end. Its height
    /// settles from 1.08 to 1, being 1.04 halfway, and its width never falls below 0.02.
    /// </summary>
    void Turn(float share)
    {
        (_whole.Alpha, _whole.BlocksTouches) = (MathF.Min(1, 3 * share), share >= 1);
        Object.Scale = new Vector3(MathF.Max(0.02f, Motion.Overshoot.At(share)), 1.08f - 0.08f * share, 1);
    }
}
