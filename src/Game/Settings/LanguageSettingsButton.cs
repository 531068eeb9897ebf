namespace Spindrift.Settings;

/// <summary>The line of the settings that names the language and opens the picker.</summary>
public sealed class LanguageSettingsButton : Component
{
    public const string LABEL_KEY = "settings_language";

    readonly SceneObject _word = Panels.Word(end: 340);
    readonly Label _name = Fonts.Number(44, Palette.SaffronHi).Says(align: TextAlign.Right);

    LanguageSettingsButton() => this.Follow(Refresh).Language();

    public static SceneObject Build()
    {
        var line = new LanguageSettingsButton();
        return Panels.ButtonLine(new PushButton { Tones = Tones.Neutral, Clicked = LanguagePickerPanel.Show }, "globe", line._word,
            line._name.In(Box.Fill(left: 470, right: 94)), SettingsWindow.Arrow())
            .Named("Language").With(line);
    }

    /// <summary>The text has a gap for the name, which stands at the other end of the line here.</summary>
    void Refresh()
    {
        _word.Write(TextLine.Main, Loc.Format(LABEL_KEY, "").TrimEnd(' ', ':'));
        _name.Text = LanguageService.GetNativeName(LanguageService.Current);
    }
}
