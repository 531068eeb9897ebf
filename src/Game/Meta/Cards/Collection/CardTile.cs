using System.Globalization;
using System.Numerics;

namespace Spindrift.Meta;

/// <summary>A card with its level and copies: upright in the collection, horizontal in a slot of the deck.</summary>
sealed class CardTile
{
    readonly TileFace _face = new() { Radius = 28, Foot = 10, FrameWidth = 6 };
    readonly Icon _icon = new(), _kind = new();
    readonly Label _name = Fonts.Action(31, Palette.White).Says().Shrinks(24), _count = Fonts.Number(31).Says().Shrinks(),
        _level = Fonts.Number(38, Palette.SaffronHi).Lifted().Says(align: TextAlign.Left);

    readonly BarFace _bar = new() { Tones = Tones.Second, ShowsFull = true, HasLine = false, Inset = 0 };

    /// <summary>Builds the upright card, drawn 280 units high and scaled to the given size.</summary>
    internal SceneObject Upright(Vector2 size)
    {
        var grown = size.Y / 280;
        var width = size.X / grown;
        _name.Wraps = true;
        var tile = _face.In(Box.Of(width, 280),
            _icon.At(width / 2 - 59, 36, 118, 118), _level.At(14, 10, 70, 46), _kind.At(width - 50, 14, 36, 36),
            _name.At(8, 151, width - 16, 54), _count.At(12, 203, width - 24, 36), _bar.At(15, 242, width - 30, 17));
        tile.Scale = new Vector3(grown);
        return tile;
    }

    internal SceneObject Lying()
    {
        (_name.Align, _name.Size, _name.Wraps, _count.Align) = (TextAlign.Left, 27, true, TextAlign.Left);
        return _face.In(Box.Fill(),
            _icon.At(8, 42, 72, 72), _level.At(13, 8, 60, 46), _name.At(84, 14, 152, 58), _count.At(84, 70, 140, 36),
            _bar.At(84, 108, 138, 17));
    }

    internal void Show(CardStanding card)
    {
        _face.Paint = CardKinds.Paint(card.Config);
        _icon.Name = card.Config.cardSprite?.Name ?? "";
        _kind.Name = CardKinds.Sign(card.Config);
        _name.Text = ContentText.CardName(card.Config.cardName);
        _level.Text = (card.Level + 1).ToString(CultureInfo.InvariantCulture);
        _count.Text = card.CountText;
        _count.Color = card.CanUpgrade ? Palette.MintHi : Palette.White;
        _bar.Value = card.Share;
    }

    /// <summary>Adds or removes a frame and a glow. The sign of the card's kind then makes room for the arrow.</summary>
    internal void Light(bool isLit)
    {
        (_face.Frame, _face.Glow) = isLit ? (Palette.MintHi, Palette.Mint.Fade(0.6f)) : (Color.Clear, Color.Clear);
        _kind.Enabled = !isLit;
    }
}
