using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A tab of the bar at the bottom, 216 x 196. The chosen one is raised and bright; a locked one shows a lock.</summary>
public sealed class TabButton : Button, IText
{
    /// <summary>Seconds in which its block comes over from another tab. The page of the tab appears in the same time.</summary>
    public const float MoveTime = 0.35f;

    const float Rise = 36;

    [Stored] Icon? _icon;
    [Stored] Label? _label;
    [Stored] Badge? _badge;
    [Stored] ButtonFace? _face;
    [Stored] SceneObject? _block;
    float _risen = -1;

    /// <summary>The distance to the tab from which the block comes.</summary>
    float _from;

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

    /// <summary>The text of its badge, "!", a number or <see cref="Badge.Dot"/>; empty for none.</summary>
    public string Notice
    {
        get;
        set
        {
            field = value;
            _badge?.Text = value;
        }
    } = "";

    /// <summary>Chooses this tab in place of another one, from which the block slides over.</summary>
    public void TakeOver(TabButton before)
    {
        _from = before.Object.Box!.Place.X - Object.Box!.Place.X;
        (before.IsChosen, IsChosen) = (false, true);
    }

    protected override void Wake()
    {
        if (_icon is null)
        {
            _icon = new Icon(Icon);
            _label = Fonts.Action(32).Says(Text).Shrinks(24);
            _badge = new Badge(Notice);
            _face = new ButtonFace { Radius = 36, Lip = 10 };
            Object.Add(_block = _face.At(-5, -Rise, 226, 200));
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
        var step = Time.UnscaledDelta / MoveTime;
        Show(MathF.Abs(goal - _risen) <= step ? goal : _risen + MathF.CopySign(step, goal - _risen));
    }

    void Show(float risen)
    {
        _risen = risen;
        // Like the page it starts fast, in both directions.
        var eased = IsChosen ? Easing.At(Ease.CubicOut, risen) : 1 - Easing.At(Ease.CubicOut, 1 - risen);
        _block!.ActiveSelf = IsChosen;
        _block.Box!.Place = new Vector2(108 + _from * (1 - eased), -100 + Rise);
        _icon!.Name = IsLocked ? Icons.Lock : Icon;
        _icon.Object.Box!.Place = new Vector2(108, -69 + 18 * eased);
        _icon.Object.Scale = new Vector3(1 + 0.26f * eased);
        _icon.Grey = 0.65f * (1 - eased);
        _icon.Color = Color.White.Shade(0.68f + 0.32f * eased);
        _label!.Color = Color.Mix(Palette.Mist, Palette.Ink, eased);
        _label.Object.Box!.Place = new Vector2(108, -132 + 9 * eased);
    }
}
