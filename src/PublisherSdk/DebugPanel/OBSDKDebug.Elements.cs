/*
 * Builds the lines of the panel's pages. Most Create methods compose a row and pass it to Put with
 * a DebugElement that holds the row's refresh action. Put finds the page, creates the section if
 * needed, attaches the element and refreshes it once, which gives the row its first state.
 * Dropdowns and input fields have no element: they take their initial value once, and UpdateTab
 * does not reach them.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

// Each method adds an element to a tab that has a page, in a section that is created on first use. While "isAutoUpdate" returns true, the
// element refreshes itself. The returned action refreshes it at once; it is null if there is no such page.
public sealed partial class OBSDKDebug
{
    const float LineHeight = 88, Margin = 28, ControlWidth = 440;

    /// <summary>
    /// Reads the preference at each use, so a new size affects only lines that are built later.
    /// </summary>
    static TextStyle Words => Fonts.Body(DebugSettings.FontSize);

    public Action? CreateButton(
        string tab, string section, string label, Func<bool> isActive, Action onClick, Func<bool>? isAutoUpdate = null,
        bool updateEveryFrame = false)
    {
        var button = new PushButton(label, onClick) { Tones = Tones.Second, TextSize = DebugSettings.FontSize + 4 };
        // The line is taller than the button by one Gap, half above and half below: 100 in all, 88
        // for the button.
        var line = new SceneObject(label, Box.Across(LineHeight + Gap)) { button.In(Box.Fill(Margin, Gap / 2, Margin, Gap / 2)) };
        return Put(tab, section, line, new(() => button.Interactable = isActive(), isAutoUpdate, updateEveryFrame));
    }

    /// <param name="isActive">The slider is hidden while this returns false.</param>
    public Action? CreateSlider(
        string tab, string section, string label, SliderSetup setup, Func<bool> isActive, Action<float> onChange,
        Func<bool>? isAutoUpdate = null, bool updateEveryFrame = false)
    {
        var number = Words.Says(align: TextAlign.Right);
        var slider = new Slider { Lowest = setup.Min, Highest = setup.Max, IsWhole = setup.IsIntValue };
        var control = slider.Framed(AtEnd(ControlWidth - 72, 24));
        // The value is set before Changed is assigned and then shown by hand, so building the line
        // does not call onChange. An initial 50 in a range of 24 to 40 starts at 40.
        slider.SetQuietly(Math.Clamp(setup.Initial, setup.Min, setup.Max));
        Show(slider.Value);
        slider.Changed = Show;
        // Added after Show, so the number is already up to date when the caller's action runs,
        // even if that throws.
        slider.Changed += onChange;
        var shown = Line(label, number.In(Box.Fill(right: ControlWidth + Margin)), control);
        // The element sits on this outer column, which stays active while only the inner line is
        // hidden. On the inner line it would stop updating once hidden, and could not bring the
        // slider back.
        var line = new Column().In(Box.Across(), shown);
        return Put(tab, section, line, new(() => shown.ActiveSelf = isActive(), isAutoUpdate, updateEveryFrame));

        void Show(float value) => number.Text = value.ToString("F1", CultureInfo.InvariantCulture);
    }

    public void CreateInfo(string tab, string section, string label, string info) => CreateInfo(tab, section, label, () => info);

    /// <param name="label">If empty, the text takes the whole width.</param>
    public Action? CreateInfo(
        string tab, string section, string label, Func<string> info, Func<bool>? isAutoUpdate = null, bool updateEveryFrame = false)
    {
        var text = Fonts.BodyLight(DebugSettings.FontSize).Tells(align: label == "" ? TextAlign.Left : TextAlign.Right);
        text.HasTags = false;
        var name = Words.Says(label, TextAlign.Left).Shrinks().At(Margin, 12, 360, DebugSettings.FontSize * 1.36f);
        // The column then arranges only the text. The label keeps its own place within the left
        // padding of 400, as it ends at 28 + 360 = 388.
        name.Box!.IgnoresLayout = true;
        var line = new Column { Padding = new Insets(label == "" ? Margin : 400, 12, Margin, 12) }
            .In(Box.Across(), name, text.In(Box.Across()));
        return Put(tab, section, line.Named(label), new(Show, isAutoUpdate, updateEveryFrame));

        void Show() => text.Text = info() is { Length: > 0 } said ? said : "-";
    }

    public Action? CreateToggle(
        string tab, string section, string label, Func<bool> isActive, Action<bool> onChange, Func<bool>? isAutoUpdate = null,
        bool updateEveryFrame = false)
    {
        var toggle = new Switch(onChange);
        var line = Line(label, toggle.In(Box.On(1, 0.5f, 116, 62, x: -58 - Margin)));
        return Put(tab, section, line, new(() => toggle.SetQuietly(isActive()), isAutoUpdate, updateEveryFrame));
    }

    public Action? CreateStatus(
        string tab, string section, string label, Func<bool> isActive, Func<bool>? isAutoUpdate = null, bool updateEveryFrame = false)
    {
        var word = Words.Says(align: TextAlign.Right);
        return Put(tab, section, Line(label, word.In(Box.Fill(right: Margin))), new(Show, isAutoUpdate, updateEveryFrame));

        void Show() => (word.Text, word.Color) = isActive() ? ("Active", Palette.Mint) : ("Inactive", Palette.Coral);
    }

    public void CreateDropdown(string tab, string section, string label, IReadOnlyList<string> options, int initial, Action<int> onSelected)
    {
        var name = Words.Says(label, TextAlign.Left).Shrinks().At(Margin, 0, Width / 2 - Margin, LineHeight);
        name.Box!.IgnoresLayout = true;
        // The left padding is 1000 - 440 - 28 = 532, which leaves the dropdown 440 on a line as
        // wide as Width.
        var line = new Column { Padding = new Insets(Width - ControlWidth - Margin, Gap / 2, Margin, Gap / 2) }
            .In(Box.Across(), name, new Dropdown { Options = options, Value = initial, Changed = onSelected }.Build());
        Put(tab, section, line.Named(label), element: null);
    }

    public void CreateInputField(string tab, string section, string label, string initial, Action<string> onChanged)
    {
        var field = ToolParts.Field(initial);
        field.Changed = onChanged;
        var control = field.Framed().In(Width - ControlWidth - Margin, Gap / 2, ControlWidth, ToolParts.Height);
        Put(tab, section, Line(label, control), element: null);
    }

    /// <summary>
    /// The offset is that of the control's centre from the right edge. For the slider, width 368
    /// and inset 24 give -184 - 28 - 24 = -236, so it ends 52 before the edge.
    /// </summary>
    static Box AtEnd(float width, float inset = 0) => Box.On(1, 0.5f, width, LineHeight - Gap, x: -width / 2 - Margin - inset);

    static SceneObject Line(string label, params SceneObject[] controls) =>
        new(label, Box.Across(LineHeight)) { Words.Says(label, TextAlign.Left).Shrinks().In(Box.Fill(Margin, 0, Width / 2)), controls };

    Action? Put(string tab, string section, SceneObject line, DebugElement? element)
    {
        // PageOf has already logged the unknown tab; the line is dropped.
        if (PageOf(tab) is not { } page) return null;
        // A new section is added to the page's list at its first use, so sections appear in the
        // order in which they are first named.
        if (!page.Sections.TryGetValue(section, out var into)) page.List.Add((into = page.Sections[section] = new(section)).Tree);
        into.Add(element is null ? line : line.With(element));
        if (element is null) return null;
        page.Elements.Add(element);
        // Runs whatever isAutoUpdate says, so lines that never refresh themselves still get their
        // first content.
        element.Refresh();
        return element.Refresh;
    }
}

/// <summary>
/// Min must not exceed Max, or the clamping in CreateSlider throws. Initial may lie outside the
/// range.
/// </summary>
public readonly record struct SliderSetup(float Min, float Max, float Initial, bool IsIntValue = false);
