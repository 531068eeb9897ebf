using Spindrift.Meta;

namespace Spindrift.Settings;

/// <summary>What the player can set during a run, and the way out of it.</summary>
public sealed class SettingsWindow : UIDisplayWindow
{
    readonly GameSettings _settings = Resolver.Need<GameSettings>();
    readonly PushButton[] _languages = Array.ConvertAll(LanguageService.Supported, static language =>
        new PushButton(LanguageService.GetNativeName(language)) { TextSize = 30 });

    readonly Switch _sound = new(), _music = new(), _vibration = new();

    protected override bool PausesGame => true;

    protected override SceneObject Layout() => new PanelFace().At(130, 420, 820, 1030,
        Type.Display(76).Lifted().Says().At(40, 36, 740, 100).Key("settings"),
        Row(180, "settings_sound", _sound),
        Row(290, "settings_music", _music),
        Row(400, "settings_vibration", _vibration),
        new Grid { Columns = 3, Cell = new(233, 88), Spacing = new(20, 28), LastLine = TextAlign.Centre }
            .At(40, 540, 740, 220, Array.ConvertAll(_languages, static button => button.In(Box.Of(233, 88)))),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Home, Clicked = Leave }.At(110, 846, 600, 120).Key("settings_leave_level"),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = HideWindow }.At(738, -14, 96, 96));

    protected override void OpenedElement()
    {
        _sound.SetQuietly(_settings.sound);
        _music.SetQuietly(_settings.music);
        _vibration.SetQuietly(_settings.vibration);
        MarkLanguage();
    }

    static SceneObject Row(float y, string key, Switch toggle) => new WellFace().At(40, y, 740, 94,
        Type.Label(36).Says(align: TextAlign.Left).At(36, 0, 500, 94).Key(key),
        toggle.At(594, 16, 116, 62));

    protected override void Wake()
    {
        _sound.Changed = on => _settings.sound = on;
        _music.Changed = on => _settings.music = on;
        _vibration.Changed = on => _settings.vibration = on;
        for (var i = 0; i < _languages.Length; i++)
        {
            var language = LanguageService.Supported[i];
            _languages[i].Clicked = () =>
            {
                LanguageService.SetLanguage(language);
                MarkLanguage();
            };
        }
    }

    void MarkLanguage()
    {
        for (var i = 0; i < _languages.Length; i++)
            _languages[i].Tones = LanguageService.Supported[i] == LanguageService.Current ? Tones.Primary : Tones.Neutral;
    }

    void Leave()
    {
        HideWindow();
        BehaviourMenuWindows.Show<EndRoundWindow>();
    }
}
