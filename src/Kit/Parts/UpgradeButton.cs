using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// A large button that raises a value for a price. It is raised and bright while the player can pay, else flat
/// and grey. Two sizes: 494 x 314 with the steps to the next milestone, for a run, and 488 x 388 without them.
/// </summary>
public sealed class UpgradeButton : Button, INoted
{
    const float Lip = 16;

    public Tones Tones = Tones.Damage;

    /// <summary>The name of its icon, from <see cref="Icons"/>.</summary>
    public string Icon = Icons.Damage;

    /// <summary>Whether it has the higher form, without steps.</summary>
    public bool IsTall;

    [Stored] ButtonFace? _face;
    [Stored] PlateFace? _strip;
    [Stored] WellFace? _well;
    [Stored] BlocksFace? _blocks;
    [Stored] Label? _title, _value, _level, _factor, _price;
    [Stored] Icon? _icon, _priceIcon;
    [Stored] SceneObject? _content;
    bool? _isBright;

    public UpgradeButton() { }

    public UpgradeButton(string title, Action? clicked = null) : base(clicked) => Title = title;

    public string Title { get; set => Write(_title, field = value); } = "";

    public string Value { get; set => Write(_value, field = value); } = "";

    public string Level { get; set => Write(_level, field = value); } = "";

    /// <summary>The factor that the next milestone gives.</summary>
    public string Factor { get; set => Write(_factor, field = value); } = "";

    public string Price { get; set => Write(_price, field = value); } = "";

    /// <summary>The name of the currency's icon, from <see cref="Icons"/>; empty when nothing is left to buy.</summary>
    public string PriceIcon
    {
        get;
        set
        {
            field = value;
            if (_priceIcon is null) return;
            _priceIcon.Name = value;
            _priceIcon.Object.ActiveSelf = value != "";
        }
    } = Icons.Cash;

    /// <summary>Steps done towards the next milestone, out of ten.</summary>
    public int Steps
    {
        get;
        set
        {
            field = value;
            _blocks?.Lit = value;
        }
    }

    /// <summary>Whether it looks affordable. It takes clicks in any case, so that the game can say what is missing.</summary>
    public bool CanPay = true;

    protected override bool LooksUsable => CanPay && IsUsable;

    string IText.Text { get => Title; set => Title = value; }

    string INoted.Note { get => Level; set => Level = value; }

    protected override void Wake()
    {
        if (_face is null) Build();
        (Title, Value, Level, Factor, Price, PriceIcon, Steps) = (Title, Value, Level, Factor, Price, PriceIcon, Steps);
        Follow();
    }

    protected override void LateUpdate() => Follow();

    void Build()
    {
        _face = new ButtonFace { Lip = Lip, Radius = 40 };
        _title = Fonts.Label(IsTall ? 40 : 34).Says(align: TextAlign.Left);
        _value = Fonts.Number(IsTall ? 86 : 92).Says(align: TextAlign.Left);
        _level = Fonts.Label(IsTall ? 36 : 31).Says(align: IsTall ? TextAlign.Left : TextAlign.Right);
        _factor = Fonts.Number(40).Says();
        _price = Fonts.Number(IsTall ? 72 : 60).Says();
        _blocks = new BlocksFace { Gap = 5 };
        _strip = new PlateFace { Radius = 26, Lip = 4, Outline = 0 };
        _well = new WellFace { Darkness = 0.5f, Line = Color.Clear };
        _icon = new Icon(Icon);
        _priceIcon = new Icon(PriceIcon);
        _value.SmallestSize = _title.SmallestSize = _level.SmallestSize = 24;
        var disc = new WellFace { Radius = 1000, Darkness = 0.3f, Line = Color.Clear };
        var price = new Row { Spacing = 16 }.In(Box.Fill(), _priceIcon.In(IsTall ? Box.Of(84, 84) : Box.Of(70, 70)), _price.In(Box.Fit()));
        Object.Add(_face);
        _content = IsTall
            ? new SceneObject("Content", Box.Fill())
            {
                disc.At(28, 25, 168, 168, _icon.In(Box.Of(142, 142))),
                _title.At(218, 28, 250, 52), _value.At(216, 78, 256, 100), _level.At(218, 170, 250, 46),
                _well.At(26, 246, 436, 113), _strip.At(26, 246, 436, 109), price.In(26, 246, 436, 109),
            }
            : new SceneObject("Content", Box.Fill())
            {
                disc.At(22, 24, 124, 124, _icon.In(Box.Of(106, 106))),
                _title.At(165, 22, 144, 44), _level.At(315, 22, 157, 44), _value.At(163, 66, 300, 92),
                _blocks.At(28, 165, 393, 16), _factor.At(426, 148, 52, 50),
                _well.At(22, 210, 450, 84), _strip.At(22, 210, 450, 80), price.In(22, 210, 450, 80),
            };
        Object.Add(_content);
    }

    void Follow()
    {
        var isBright = CanPay && IsUsable;
        if (isBright != _isBright)
        {
            _isBright = isBright;
            Paint(isBright);
        }
        _face!.Press = IsPressed ? MathF.Min(1, SincePressChange / 0.08f) : MathF.Max(0, 1 - SincePressChange / 0.16f);
        var down = -_face.Sunk;
        if (_content!.Box!.Place.Y != down) _content.Box.Place = new Vector2(0, down);
    }

    void Paint(bool isBright)
    {
        var text = isBright ? Palette.White : Color.Hex("#C6D4D8");
        var quiet = isBright ? Palette.White : Palette.OffText;
        var outline = Tones.Lip;
        _face!.Tones = Tones;
        _face.IsOff = !isBright;
        foreach (var (label, color) in ((Label, Color)[])[(_title!, text), (_value!, text), (_level!, quiet), (_factor!, text)])
        {
            var big = label == _value;
            label.Style = label.Style with { Outline = isBright ? big ? 4 : 3 : 0, Drop = isBright ? 3 : 0, OutlineColor = outline };
            label.Color = color;
        }
        _price!.Color = isBright ? Palette.Ink : text;
        _icon!.Color = Color.White.Fade(isBright ? 1 : 0.85f);
        _priceIcon!.Color = Color.White.Fade(isBright ? 1 : 0.75f);
        _blocks!.Bright = isBright ? Palette.Lamp : Palette.OffText;
        _blocks.Dark = Palette.Abyss0.Fade(isBright ? 0.45f : 0.4f);
        _strip!.Enabled = isBright;
        _well!.Enabled = !isBright;
    }

    static void Write(Label? label, string text) => label?.Text = text;
}
