using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A button that shows a list of options below itself. They are made when it opens, so a long list costs nothing before.</summary>
public sealed class Dropdown : Component
{
    const float Gap = 8, MostShown = 6.5f;

    /// <summary>Called when an option is picked, even if it is the same as before.</summary>
    public Action<int>? Changed;

    readonly Label _caption = ToolParts.Plain();
    readonly Button _button = new();
    SceneObject? _list;

    /// <summary>The options. Replacing them keeps the chosen index, if there are still enough of them.</summary>
    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Value = Value;
        }
    } = [];

    /// <summary>The index of the chosen option. Setting it does not call <see cref="Changed"/>.</summary>
    public int Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            Caption = Options.ElementAtOrDefault(field) ?? "";
            Fold();
        }
    }

    public string Caption { get => _caption.Text; set => _caption.Text = value; }

    public bool Interactable { get => _button.Interactable; set => _button.Interactable = value; }

    public SceneObject Build()
    {
        _button.Clicked = Toggle;
        var arrow = new Icon(Icons.ArrowR).In(Box.On(1, 0.5f, 40, 40, x: -40));
        arrow.Angle = -90;
        return this.In(Box.Across(), Line(_button, _caption, Palette.Abyss5, arrow)).With(new Column { Spacing = Gap });
    }

    public void Pick(int index)
    {
        Value = index;
        Events.Tell(Changed, Value);
    }

    static SceneObject Line(Button button, Label words, Color color, params ReadOnlySpan<SceneObject> more) =>
        new TileFace { Paint = new(color, color), Radius = 18, Foot = 0, TakesTouches = true }
            .In(Box.Across(ToolParts.Height), [words.In(Box.Fill(24, 0, 76)), .. more]).With(button);

    void Toggle()
    {
        if (_list != null || Options.Count == 0)
        {
            Fold();
            return;
        }
        var lines = new Column { Spacing = Gap }.In(Box.FromTop());
        foreach (var (index, option) in Options.Index())
        {
            var words = ToolParts.Plain(option);
            if (index == Value) words.Color = Palette.SaffronHi;
            lines.Add(Line(new Button(() => Pick(index)), words, Palette.Abyss3).Named(option));
        }
        Object.Add(_list = lines.Scrolls(Box.Across(Math.Min(Options.Count, MostShown) * (ToolParts.Height + Gap) - Gap)));
    }

    void Fold()
    {
        _list?.Destroy();
        _list = null;
    }
}
