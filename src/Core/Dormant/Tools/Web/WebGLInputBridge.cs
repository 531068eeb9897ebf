/*
 * Looks up the page anew for each call and passes the call on. The component makes itself
 * reachable in Start, both through the component registry and as the shared instance, so Instance
 * does not return it before then.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Forwards calls to the <see cref="IWebPage"/> around the game. Without a page nothing happens.</summary>
public sealed class WebGLInputBridge : Component
{
    sealed class State
    {
        public WebGLInputBridge? Instance;
    }

    static IWebPage? Page => D.I<IWebPage>();

    public static WebGLInputBridge? Instance => Game.Shared<State>().Instance.Live();

    public void CaptureKeyboard() => Page?.CaptureKeyboard();

    public void ReleaseKeyboard() => Page?.ReleaseKeyboard();

    public void ApplicationQuit() => Page?.ApplicationQuit();

    public void ClearAllData() => Page?.ClearAllData();

    public void SyncFS() => Page?.SyncFS();

    public void OpenWindow(string link) => Page?.OpenWindow(link);

    protected override void Start()
    {
        ComponentProvider.RegisterComponent(typeof(WebGLInputBridge), this);
        Object.Top.OutlivesScenes = true;
        // A bridge that starts later takes the place of an earlier one here.
        Game.Shared<State>().Instance = this;
    }
}
