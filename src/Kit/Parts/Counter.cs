using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// An icon and a short text in a dark pill: currencies, timers, stats. Its box should fit its content (<see cref="Box.Fit"/>).
/// The icon overhangs the pill's left end a little.
/// </summary>
public sealed class Counter : Component, IText
{
    /// <summary>Height of the pill and size of the text. Set them before the counter is shown.</summary>
    public float Height = 68, TextSize = 44;

    /// <summary>How much larger than the pill the icon is.</summary>
    public float IconGrowth = 6;

    /// <summary>The width to which a text shrinks, to leave room for what stands beside the counter.</summary>
    public float WidestText = float.PositiveInfinity;

    [Stored] Label? _label;
    [Stored] Icon? _icon;

    public Counter() { }

    public Counter(string icon, string text = "") => (Icon, Text) = (icon, text);

    public string Icon
    {
        get;
        set
        {
            field = value;
            _icon?.Name = value;
        }
    } = "";

    public string Text
    {
        get;
        set
        {
            field = value;
            Write();
        }
    } = "";

    /// <summary>Colour of the text.</summary>
    public Color Color
    {
        get;
        set
        {
            field = value;
            _label?.Color = value;
        }
    } = Palette.Lamp;

    /// <summary>A counter with a clock, a little smaller than others.</summary>
    public static Counter Timer(string text = "") => new(Icons.Clock, text) { Height = 56, TextSize = 36, IconGrowth = 0 };

    /// <summary>A small counter for a stat.</summary>
    public static Counter Chip(string icon, string text = "") => new(icon, text) { Height = 50, TextSize = 34, IconGrowth = -12 };

    /// <summary>Places the counter by its top left corner, as wide as its content.</summary>
    public SceneObject At(float x, float y) => this.In(Box.From(x, y, Height));

    /// <summary>The centre of the icon in pixels, for things that fly there.</summary>
    public Vector2 IconOnScreen
    {
        get
        {
            var box = (_icon?.Object ?? Object).Box!;
            return box.ToScreen(box.Rect.Centre);
        }
    }

    protected override void Wake()
    {
        if (_label != null) return;
        _icon = new Icon(Icon);
        _label = Fonts.Number(TextSize, Color).Says();
        var size = Height + IconGrowth;
        Object.Add(WellFace.Pill());
        Object.Add(new Row { Padding = new Insets(-MathF.Max(0, IconGrowth), 0, Height * 0.35f, 0), Spacing = Height * 0.14f });
        Object.Add(_icon.In(Box.Of(size, size)));
        Object.Add(_label.In(new Box { FitsWidth = true, SizeDelta = new(0, Height) }));
        Write();
    }

    void Write()
    {
        if (_label is null) return;
        (_label.Text, _label.Size) = (Text, TextSize);
        if (WidestText / _label.PreferredSize.X is var fit and < 1) _label.Size = TextSize * fit;
    }
}
