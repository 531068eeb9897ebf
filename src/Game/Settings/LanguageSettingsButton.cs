namespace Spindrift.Settings;

/// <summary>The row of the settings that shows the current language and opens the list of languages.</summary>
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

    /// <summary>Updates the texts. The translated text has a gap for the name of the language, which is shown separately here.</summary>
    void Refresh()
    {
        _word.Write(TextLine.Main, Loc.Format(LABEL_KEY, "").TrimEnd(' ', ':'));
        _name.Text = LanguageService.GetNativeName(LanguageService.Current);
    }
}
