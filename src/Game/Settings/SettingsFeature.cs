/*
 * Puts a gear button into the level's top layer and the lobby's corner, both opening
 * SettingsWindow, and adds a SettingsKey to the level so that the back key opens it too.
 */
using Spindrift.Gallery;

namespace Spindrift.Settings;

/// <summary>Adds the settings window and the ways to open it.</summary>
sealed class SettingsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
        [("settings", FieldScenes.Behind<SettingsWindow>), ("languages", FieldScenes.Behind<LanguagePickerPanel>)];

    public override void AddTo(LevelLayers level)
    {
        level.Top.Add(Gear().At(948, 124, 96, 96).With(new Aside(Aside.Margin + 36)));
        level.Root.Add(new SettingsKey());
    }

    public override void AddTo(LobbyLayers lobby) =>
        lobby.Corner.Add(Gear().At(958, 22, 94, 92).Named("Settings").OnPanel(PanelItemLocation.Top, "Settings"));

    /// <summary>
    /// Builds a new button on each call, since level and lobby place their own.
    /// </summary>
    static PushButton Gear() =>
        new() { Tones = Tones.Neutral, Icon = Icons.Settings, IconSize = 56, Clicked = BehaviourMenuWindows.Show<SettingsWindow> };
}
