using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A tab of the bar at the bottom, 216 x 196. The chosen one is raised and bright; a locked one shows a lock.</summary>
public sealed class TabButton : Button, IText
{
    const float Rise = 36, RiseTime = 0.18f;

    [Stored] Icon? _icon;
    [Stored] Label? _label;
    [Stored] Badge? _badge;
    [Stored] ButtonFace? _face;
    [Stored] SceneObject? _block;
    [Stored] CanvasGroup? _light;
    float _risen = -1;

    public TabButton() { }

    public TabButton(string icon, string text, Action? clicked = null) : base(clicked) => (Icon, Text) = (icon, text);

    /// <summary>The name of its icon, from <see cref="Icons"/>.</summary>
    public string Icon = "";

    public string Text
    {
        get;
        set
        {
            field = value;
            _label?.Text = value;
        }
    } = "";

    public bool IsChosen;

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            _icon?.Name = value ? Icons.Lock : Icon;
        }
    }

    /// <summary>The text of its badge, "!" or a number; empty for none.</summary>
    public string Notice
    {
        get;
        set
        {
            field = value;
            _badge?.Text = value;
        }
    } = "";

    protected override void Wake()
    {
        if (_icon is null)
        {
            _icon = new Icon(Icon);
            _label = Fonts.Action(32).Says(Text).Shrinks(24);
            _badge = new Badge(Notice);
            _face = new ButtonFace { Radius = 36, Lip = 10 };
            Object.Add(_block = _face.At(-5, -Rise, 226, 200).With(_light = new CanvasGroup()));
            Object.Add(_icon.At(70, 31, 76, 76));
            Object.Add(_label.At(10, 112, 196, 40));
            Object.Add(_badge.At(156, 12, 46, 46));
        }
        Show(IsChosen ? 1 : 0);
    }

    protected override void LateUpdate()
    {
        var goal = IsChosen ? 1 : 0;
        if (_risen == goal) return;
        var step = Time.UnscaledDelta / RiseTime;
        Show(MathF.Abs(goal - _risen) <= step ? goal : _risen + MathF.CopySign(step, goal - _risen));
    }

    void Show(float risen)
    {
        _risen = risen;
        var eased = Easing.At(Ease.SineInOut, risen);
        _block!.ActiveSelf = risen > 0;
        _light!.Alpha = eased;
        _block.Box!.Place = new Vector2(108, -100 + Rise * eased);
        _icon!.Name = IsLocked ? Icons.Lock : Icon;
        _icon.Object.Box!.Place = new Vector2(108, -69 + 18 * eased);
        _icon.Object.Scale = new Vector3(1 + 0.26f * eased);
        _icon.Grey = 0.65f * (1 - eased);
        _icon.Color = Color.White.Shade(0.68f + 0.32f * eased);
        _label!.Color = Color.Mix(Palette.Mist, Palette.Ink, eased);
        _label.Object.Box!.Place = new Vector2(108, -132 + 9 * eased);
    }
}
