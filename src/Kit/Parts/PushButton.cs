using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// A button with an icon, a text, and a less important second line, each of them optional. The content shrinks to
/// fit. Sizes that are 0 follow from the button's height. The colours say what it is for; see <see cref="Tones"/>.
/// </summary>
public sealed class PushButton : Button, INoted
{
    const float PressTime = 0.08f, ReleaseTime = 0.16f, BreathTime = 1.8f, Breath = 0.025f, Margin = 14, MarginOfWords = 0.2f;

    public float TextSize, NoteSize, IconSize, Lip, Radius;

    /// <summary>Whether the text has the slanted style of the biggest actions.</summary>
    public bool IsDisplay;

    /// <summary>IsUpright puts the icon above the text instead of before it, IconIsLast behind it.</summary>
    public bool IsUpright, IconIsLast;

    /// <summary>Whether it slowly swells and shrinks all the time, for the one main action of a screen.</summary>
    public bool Breathes;

    /// <summary>Not what the screen is there for, whatever its tones say: a tab, or the way to something that is sold.</summary>
    public bool IsAside;

    /// <summary>
    /// Whether a press takes something from the player: goods, a turn that is free only once, progress. Set it wherever the tones don't say
    /// so: no key presses such a button.
    /// </summary>
    public bool HasPrice;

    /// <summary>
    /// The upper limit of <see cref="Fit"/>. Buttons side by side use the smallest value among them, so that they look alike.
    /// </summary>
    public float LargestFit = 1;

    [Stored] ButtonFace? _face;
    [Stored] Label? _label, _note;
    [Stored] Icon? _icon;
    [Stored] SceneObject? _content, _busy;
    [Stored] Vector3 _size, _breathed;
    float _pressedTo, _sunk, _fit = 1;
    bool _isOff;

    public PushButton() { }

    public PushButton(string text, Action? clicked = null) : base(clicked) => Text = text;

    public string Text { get; set => Show(_label, field = value); } = "";

    /// <summary>The second line.</summary>
    public string Note { get; set => Show(_note, field = value); } = "";

    /// <summary>The name of its icon, from <see cref="Icons"/>.</summary>
    public string Icon
    {
        get;
        set
        {
            field = value;
            if (_icon is null) return;
            _icon.Name = value;
            Paint();
            _icon.Object.ActiveSelf = value != "";
        }
    } = "";

    public Tones Tones
    {
        get;
        set
        {
            field = value;
            if (_face != null) Paint();
        }
    } = Tones.Primary;

    /// <summary>Whether a turning ring replaces the content. The button still takes clicks.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            field = value;
            if (_content is null) return;
            if (value && _busy is null) Object.Add(_busy = new BusyFace { Radius = Object.Box!.Size.Y * 0.24f }.In(Box.Fill()));
            _busy?.ActiveSelf = value;
            _content.ActiveSelf = !value;
        }
    }

    /// <summary>
    /// The main action weighs most, above all one that breathes; where there is none, a light button is what remains. What has a price
    /// weighs nothing: a key buys nothing by surprise.
    /// </summary>
    public override int Weight =>
        IsAside || HasPrice ? 0 : Tones == Tones.Primary ? Breathes ? 3 : 2 : Tones == Tones.Second ? 1 : 0;

    /// <summary>The scale at which the content fits the button, at most 1.</summary>
    public float Fit
    {
        get
        {
            if (_content is null) return 1;
            var size = Object.Box!.Size;
            var margin = Text == "" ? Margin : MathF.Max(Margin, size.Y * MarginOfWords);
            return Math.Clamp((size.X - 2 * margin) / MathF.Max(1, _content.Box!.Size.X), 0.1f, 1);
        }
    }

    protected override void Wake()
    {
        if (_content != null) return;
        var height = Object.Box!.Size.Y;
        _face = new ButtonFace
        {
            Lip = Lip > 0 ? Lip : height < 90 ? 9 : height < 170 ? 12 : 20,
            Radius = Radius > 0 ? Radius : height < 90 ? 26 : height < 170 ? 32 : 56,
        };
        var size = TextSize > 0 ? TextSize : IsDisplay ? height * 0.6f : MathF.Min(height * (Note != "" ? 0.34f : 0.42f), 60);
        var align = IsUpright || Icon == "" || IconIsLast ? TextAlign.Centre : TextAlign.Left;
        _label = (IsDisplay ? Fonts.Display(size) : Fonts.Action(size)).Says(align: align);
        _note = Fonts.Body(NoteSize > 0 ? NoteSize : MathF.Max(24, size * 0.62f)).Says(align: align);
        _icon = new Icon { IsFlat = true };
        var icon = IconSize > 0 ? IconSize : height * (Text == "" ? 0.72f : 0.62f);
        SceneObject picture = _icon.In(Box.Of(icon, icon)),
            words = new Column().In(Box.Fit(), _label.In(Box.Across()), _note.In(Box.Across()));
        Arrangement arrangement = IsUpright ? new Column { Spacing = 4 } : new Row { Spacing = height * 0.14f };
        _content = IconIsLast ? arrangement.In(Box.Fit(), words, picture) : arrangement.In(Box.Fit(), picture, words);
        Object.Add(_face);
        Object.Add(_content);
        (Text, Note, Icon, IsBusy) = (Text, Note, Icon, IsBusy);
        Paint();
        Follow();
    }

    protected override void LateUpdate() => Follow();

    void Follow()
    {
        var isOff = !IsUsable;
        if (isOff != _isOff)
        {
            _isOff = isOff;
            Paint();
        }
        _face!.Press = Press();
        if (_sunk != _face.Sunk)
        {
            _sunk = _face.Sunk;
            _content!.Box!.Place = new Vector2(0, -_sunk);
        }
        var fit = MathF.Min(LargestFit, Fit);
        if (fit != _fit) _content!.Scale = new Vector3(_fit = fit);
        if (!Breathes) return;
        // If something else has scaled the button, such as a tween, it goes on breathing about that size.
        if (Object.Scale != _breathed) _size = Object.Scale;
        var breath = isOff ? 0 : MathF.Sin((float)(Time.UnscaledNow % BreathTime) / BreathTime * MathF.Tau);
        Object.Scale = _breathed = _size * (1 + Breath * breath);
    }

    /// <summary>How far it is pressed: down at once, and back up with a little overshoot.</summary>
    float Press()
    {
        var time = SincePressChange;
        if (IsPressed) return _pressedTo = MathF.Min(1, time / PressTime);
        if (time >= ReleaseTime) return 0;
        var left = 1 - time / ReleaseTime;
        return _pressedTo * left * left * (2 * left - 1);
    }

    void Paint()
    {
        _face!.IsOff = _isOff;
        _face.Tones = Tones;
        var tones = _isOff ? Tones.Off : Tones;
        _label!.Color = tones.Text;
        _note!.Color = tones == Tones.Second ? Palette.Ink2 : tones.Text.Fade(tones.Text == Palette.Ink ? 1 : 0.8f);
        _icon!.Color = IsSign(Icon) && tones.Text == Palette.Ink ? Palette.Ink : Color.White.Fade(_isOff ? 0.75f : 1);
        _icon.Grey = _isOff ? 0.6f : 0;
    }

    /// <summary>Whether an icon has a single light colour, and so must be dark on a light button.</summary>
    static bool IsSign(string icon) =>
        icon is Icons.Close or Icons.Refresh or Icons.Plus or Icons.Player or Icons.ArrowL or Icons.ArrowR or Icons.Next or Icons.Check;

    void Show(Label? label, string text)
    {
        if (label is null) return;
        label.Text = text;
        label.Object.ActiveSelf = text != "";
        // Without text there is no gap beside the icon either.
        label.Object.Parent!.ActiveSelf = Text != "" || Note != "";
    }
}
