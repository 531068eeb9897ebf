using Spindrift.Gallery;

namespace Spindrift.Settings;

/// <summary>The window of the settings, and what opens it.</summary>
sealed class SettingsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("settings", FieldScenes.Behind<SettingsWindow>)];

    public override void AddTo(LevelLayers level)
    {
        level.Top.Add(new PushButton
        {
            Tones = Tones.Neutral, Icon = Icons.Settings, IconSize = 56, Clicked = BehaviourMenuWindows.Show<SettingsWindow>,
        }.At(948, 124, 96, 96));
        level.Root.Add(new SettingsKey());
    }
}
