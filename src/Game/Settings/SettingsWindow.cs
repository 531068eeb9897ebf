using Spindrift.Meta;

namespace Spindrift.Settings;

/// <summary>What the player can set, and in a run the way out of it.</summary>
public sealed class SettingsWindow : UIDisplayWindow
{
    readonly Switch _sound = new(), _music = new(), _vibration = new();
    readonly PushButton _leave = new() { Tones = Tones.Neutral };

    protected override bool PausesGame => true;

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 36, Panels.Margin, 62), spacing: 40,
        Panels.Title().In(Box.Of(700, 114)).Key("settings"),
        new Column { Spacing = 20 }.In(Box.Across(),
            Panels.SwitchLine(116, new Icon("sound"), Panels.Word().Key("settings_sound"), _sound),
            Panels.SwitchLine(116, new Icon("music"), Panels.Word().Key("settings_music"), _music),
            Panels.SwitchLine(116, new Icon("vibration"), Panels.Word().Key("settings_vibration"), _vibration)),
        new Column { Spacing = 30 }.In(Box.Across(),
            LanguageSettingsButton.Build(),
            Panels.ButtonLine(_leave, Icons.Home, Panels.Word(end: 40).Key("settings_leave_level")).Named("Leave")))
        .With(new SoundToggleView { soundSwitch = _sound, musicSwitch = _music, vibrationSwitch = _vibration })
        .Closable(HideWindow);

    protected override void Wake() => _leave.Clicked = Leave;

    protected override void OpenedElement() =>
        _leave.Object.ActiveSelf = Resolver.Need<SceneLoaderManager>().ActiveSceneType != SceneType.Lobby;

    void Leave()
    {
        HideWindow();
        BehaviourMenuWindows.Show<EndRoundWindow>();
    }
}
