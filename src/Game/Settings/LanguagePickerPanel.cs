/*
 * Builds one button per supported language and marks the current one. Choosing a button sets the
 * language through LanguageService, moves the mark and closes the window.
 */
namespace Spindrift.Settings;

/// <summary>Lists the languages. Each has its own native name, so that players find theirs even if they cannot read the rest.</summary>
public sealed class LanguagePickerPanel : UIDisplayWindow
{
    /// <summary>
    /// Filled by Option while Layout builds the buttons, so MarkCurrent has nothing to update
    /// before that.
    /// </summary>
    readonly List<(SystemLanguage Language, PushButton Button, SceneObject Mark)> _options = [];

    public static void Show() => BehaviourMenuWindows.Show<LanguagePickerPanel>();

    public void Hide() => HideWindow();

    /// <summary>
    /// The language must be set before MarkCurrent, which reads it back from the service.
    /// </summary>
    public void Select(SystemLanguage language)
    {
        LanguageService.SetLanguage(language);
        MarkCurrent();
        Hide();
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 48, Panels.Margin, 62), spacing: 30,
        [new Icon("globe").In(Box.Of(120, 120)), .. LanguageService.Supported.Select(Option)]).Closable(Hide);

    protected override void OpenedElement() => MarkCurrent();

    SceneObject Option(SystemLanguage language)
    {
        var button = new PushButton(LanguageService.GetNativeName(language), () => Select(language)) { TextSize = 48 };
        var mark = new Icon(Icons.Check) { IsFlat = true, Color = Palette.Ink }.In(Box.On(1, 0.5f, 60, 60, x: -64));
        _options.Add((language, button, mark));
        return button.In(Box.Across(120), mark);
    }

    /// <summary>
    /// Updates every option, so the previous mark is cleared in the same pass; if the current
    /// language is not listed, none is marked.
    /// </summary>
    void MarkCurrent()
    {
        foreach (var (language, button, mark) in _options)
        {
            mark.ActiveSelf = language == LanguageService.Current;
            button.Tones = mark.ActiveSelf ? Tones.Second : Tones.Neutral;
        }
    }
}
