using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.Legacy;

namespace Spindrift.Settings;

/// <summary>What the player can set during a run, and the way out of it.</summary>
public sealed class SettingsWindow : UIDisplayWindow
{
    readonly GameSettings _settings = Resolver.Need<GameSettings>();
    readonly Switch _sound = new(), _music = new(), _vibration = new();

    protected override bool PausesGame => true;

    protected override SceneObject Layout() => new PanelFace().At(130, 480, 820, 800,
        Type.Display(76).Lifted().Says().At(40, 36, 740, 100).Key("settings"),
        Row(180, "settings_sound", _sound),
        Row(290, "settings_music", _music),
        Row(400, "settings_vibration", _vibration),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Home, Clicked = Leave }.At(190, 620, 440, 110).Key("settings_leave_level"),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = HideWindow }.At(738, -14, 96, 96));

    protected override void OpenedElement()
    {
        _sound.SetQuietly(_settings.sound);
        _music.SetQuietly(_settings.music);
        _vibration.SetQuietly(_settings.vibration);
    }

    static SceneObject Row(float y, string key, Switch toggle) => new WellFace().At(40, y, 740, 94,
        Type.Label(36).Says(align: TextAlign.Left).At(36, 0, 500, 94).Key(key),
        toggle.At(594, 16, 116, 62));

    protected override void Wake()
    {
        _sound.Changed = on => _settings.sound = on;
        _music.Changed = on => _settings.music = on;
        _vibration.Changed = on => _settings.vibration = on;
    }

    void Leave()
    {
        HideWindow();
        Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(BehaviourWindows.LeaveLevel);
    }
}
