using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A button at the side of the lobby, 120 x 112: an icon, its name below and, if needed, a timer.</summary>
public sealed class SideButton : Component, INoted
{
    public Action? Clicked;

    [Stored] PushButton? _button;
    [Stored] Label? _label, _timer;
    [Stored] Badge? _badge;

    public SideButton() { }

    public SideButton(string icon, string text, Action? clicked = null) => (Icon, Text, Clicked) = (icon, text, clicked);

    /// <summary>The name of its icon, from <see cref="Icons"/>.</summary>
    public string Icon { get; set => Set(ref field, value); } = "";

    public string Text { get; set => Set(ref field, value); } = "";

    /// <summary>Remaining time, or a position in a ranking.</summary>
    public string Timer { get; set => Set(ref field, value); } = "";

    /// <summary>The text of its badge, "!", a number or <see cref="Badge.Dot"/>; empty for none.</summary>
    public string Notice { get; set => Set(ref field, value); } = "";

    string INoted.Note { get => Timer; set => Timer = value; }

    protected override void Wake()
    {
        if (_button is null)
        {
            _button = new PushButton("", Click) { Tones = Tones.Neutral, IconSize = 82, Lip = 9, Radius = 34 };
            _label = Fonts.Action(30).Lifted().Says().Shrinks(24);
            _timer = Fonts.Number(32, Palette.SaffronHi).Lifted().Says();
            _badge = new Badge("");
            Object.Add(_button.At(0, 0, 120, 112));
            Object.Add(_label.At(-31, 116, 182, 38));
            Object.Add(_timer.At(-30, 151, 180, 40));
            Object.Add(_badge.At(83, -10, 46, 46));
        }
        Show();
    }

    void Click() => Clicked?.Invoke();

    void Set(ref string field, string value)
    {
        if (field == value) return;
        field = value;
        if (_button != null) Show();
    }

    void Show()
    {
        _button!.Icon = Icon;
        _label!.Text = Text;
        _timer!.Text = Timer;
        _badge!.Text = Notice;
    }
}
