using Spindrift.App;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Legacy;
using Spindrift.Settings;

namespace Spindrift.Gallery;

/// <summary>Windows as they open over the field.</summary>
static class WindowScenes
{
    internal static SceneObject Settings() => Over(() => new SettingsWindow());

    static SceneObject Over(Func<UIDisplayWindow> window)
    {
        GameServices.Prepare();
        return new SceneObject("Window")
        {
            FieldScenes.Field(),
            new SceneObject("Windows", Box.Fill()) { new Canvas(), new BehaviourMenuWindows { [0] = window }, new Opener() },
        };
    }

    sealed class Opener : Component
    {
        protected override void Start() => Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(0);
    }
}
