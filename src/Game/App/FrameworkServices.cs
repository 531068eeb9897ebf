using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.App;

/// <summary>The framework's own services, which every feature may count on: the clock, the registry's object and what sits on it.</summary>
static class FrameworkServices
{
    internal static void Prepare()
    {
        DateTimeProvider.Load();
        var home = new SceneObject("Framework") { new ComponentProvider(), new Immortal(), new AppStateListener() };
        home.OutlivesScenes = true;     // the first scene may load before anything has started
        Game.Current.Root.Add(home);
        var events = ComponentProvider.RegisterInSingleScope(typeof(GameEventManager));
        ComponentProvider.RegisterComponent(typeof(IGameEventObserverble), events);
        ComponentProvider.RegisterComponent(typeof(IDialoguesModule), new DummyDialoguesModule());
    }
}
