/*
 * Builds the settings window, whose content depends on the active scene and the device. Layout
 * creates the lines and hands three of the switches to a SoundToggleView, while the full-screen
 * switch sets the engine's window itself. In the lobby the window lists the rows and links
 * registered in SettingsRows; in any other scene it offers to leave the run instead. Line records
 * each lobby row in _added, and OpenedElement goes through that list to show or hide the rows.
 */
using Spindrift.Meta;

namespace Spindrift.Settings;

/// <summary>The player's settings. During a run it also offers to leave the run.</summary>
public sealed class SettingsWindow : UIDisplayWindow
{
    readonly Switch _sound = new(), _music = new(), _vibration = new(), _fullScreen = new(static on => Window.IsFullScreen = on);
    /// <summary>
    /// Pairs each row with the line built for it, so that its visibility can be decided again
    /// without a new layout. Stays empty if the layout is built outside the lobby.
    /// </summary>
    readonly List<(SettingsRow Row, SceneObject Line)> _added = [];

    // Full screen can also change by a key or by the desktop, or the change can fail, so the switch follows the window.
    public SettingsWindow() =>
        this.Follow(() => _fullScreen.SetQuietly(Window.IsFullScreen)).Value(() => (Window.IsFullScreen, _fullScreen.Value));

    protected override bool PausesGame => true;

    static IWindow Window => Engine.Game.Current.Devices.Window;

    static bool InLobby => Resolver.Need<SceneLoaderManager>().ActiveSceneType == SceneType.Lobby;

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 36, Panels.Margin, 34), spacing: 40,
        Panels.Title().In(Box.Of(700, 114)).Key("settings"),
        new Column { Spacing = 20 }.In(Box.Across(), [.. Switches()]),
        new Column { Spacing = 30 }.In(Box.Across(),
            [LanguageSettingsButton.Build(), .. InLobby ? SettingsRows.Rows.Select(Line) : [LeaveLine()]]),
        new Column { Spacing = 16 }.In(Box.Across(),
            Links(),
            Fonts.BodyLight(32, Palette.Mist).Says().In(Box.Across(36)).Key("settings_version", ApplicationHelper.Version)))
        .With(new SoundToggleView { soundSwitch = _sound, musicSwitch = _music, vibrationSwitch = _vibration })
        .Closable(HideWindow);

    protected override void OpenedElement()
    {
        // A row without an IsShown condition gives null here and is shown.
        foreach (var (row, line) in _added) line.ActiveSelf = row.IsShown?.Invoke() ?? true;
    }

    /// <summary>The switches that apply to this device.</summary>
    IEnumerable<SceneObject> Switches()
    {
        yield return Line("sound", "settings_sound", _sound);
        yield return Line("music", "settings_music", _music);
        // Only the line is left out on a device that cannot vibrate. The switch itself exists
        // anyway, since Layout passes it to SoundToggleView.
        if (Game.Devices.Machine.CanVibrate) yield return Line("vibration", "settings_vibration", _vibration);
        if (Window.HasFullScreen) yield return Line("fullScreen", "settings_full_screen", _fullScreen);

        static SceneObject Line(string icon, string key, Switch toggle) =>
            Panels.SwitchLine(116, new Icon(icon), Panels.Word().Key(key), toggle);
    }

    internal static SceneObject Arrow() =>
        new Icon(Icons.ArrowR) { IsFlat = true, Color = Palette.Foam.Fade(0.7f) }.In(Box.On(1, 0.5f, 44, 44, x: -48));

    SceneObject Line(SettingsRow row)
    {
        var button = new PushButton { Tones = Tones.Neutral, Clicked = row.Pressed };
        var line = Panels.ButtonLine(button, row.Icon, Panels.Word(end: 90).Key(row.Key), row.LeadsOn ? [Arrow()] : []).Named(row.Key);
        // OpenedElement reaches only lines recorded here, so a row built in another way would
        // ignore its IsShown condition.
        _added.Add((row, line));
        return line;
    }

    SceneObject LeaveLine() => Panels.ButtonLine(
        new PushButton { Tones = Tones.Neutral, Clicked = Leave }, Icons.Home, Panels.Word(end: 40).Key("settings_leave_level"))
        .Named("Leave");

    /// <summary>The links of the lobby, two in each row.</summary>
    static SceneObject Links()
    {
        // Five links, for example, give rows of two, two and one.
        var links = new Column().In(Box.Across(),
            [.. SettingsRows.Links.Chunk(2).Select(static pair => new Row { Spacing = 50 }.In(Box.Across(64), [.. pair.Select(Link)]))]);
        links.ActiveSelf = InLobby && SettingsRows.Links.Count > 0;
        return links;
    }

    static SceneObject Link((string Key, Action Pressed) link) => Panels.Link(link.Pressed).Key(link.Key).Named(link.Key);

    void Leave()
    {
        // Closes this window before the next one is shown. Nothing here ends the run; that is left
        // to EndRoundWindow.
        HideWindow();
        BehaviourMenuWindows.Show<EndRoundWindow>();
    }
}
