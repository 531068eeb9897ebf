/*
 * Runs the game under a debug mode and works its debug panel by touches and clicks. The
 * constructor sets the mode, loads a scene and plays one second. Tool then opens the panel if
 * there is none and changes tabs until the wanted tool is on, and Press clicks a button inside it.
 * These actions step the game too, so it has had frames to respond when they return.
 */
using System.Numerics;
using Spindrift.App;
using Spindrift.DebugTools;
using Spindrift.Lobby;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>The whole game in a developer's build, and the hands that work its panel.</summary>
sealed class DevelopersGame : IDisposable
{
    /// <summary>
    /// The property initialiser has already started the TestGame when this body runs. The mode is
    /// set before BeginAndLoad so that the app loads under it.
    /// </summary>
    public DevelopersGame(string scene = LobbyContext.Name, DebugModel.Settings mode = DebugModel.Settings.debugWithoutLogs)
    {
        CustomBuildSettings.Instance.DebugModelSettings = mode;
        Assert.True(Playthrough.Connected(new SpindriftApp { Scene = scene }).BeginAndLoad());
        Game.Play(1);
    }

    public TestGame Game { get; } = TestGame.Start();

    public static DebugToolsManager? Panel => Find.First<DebugToolsManager>();

    public static SceneLoaderManager SceneLoader => Resolver.Need<SceneLoaderManager>();

    public ScriptedInput Input => (ScriptedInput)Game.Game.Devices.Input;

    public void Dispose() => Game.Dispose();

    public void OpenPanel()
    {
        Until(static () => !SceneLoader.sceneLoading);
        Game.Play(0.5f);
        Tap(Find.Named("DebugHandle")!, new Vector2(0, -18));
        Until(static () => Panel != null);
        Game.Play(0.5f);
    }

    /// <summary>Opens the panel at the tab of that tool.</summary>
    public T Tool<T>() where T : Component
    {
        if (Panel is null) OpenPanel();
        var tool = Panel!.Object.GetBelow<T>(inactive: true)!;
        Panel.Show();
        // TakeWhile asks IsOn anew before each tab, so the clicks stop at the tab that turned the
        // tool on, and a tool that is on already gets none.
        foreach (var tab in Panel.debugToolsView.ToolTabs.TakeWhile(_ => !tool.IsOn)) tab.tabButton.Click();
        Game.Step(4);
        return tool;
    }

    public void Press(Component tool, string caption)
    {
        var button = tool.Object.FindBelow(caption)!.Get<Button>()!;
        Assert.True(button.IsUsable);
        button.Click();
        Game.Step(2);
    }

    public void Tap(SceneObject o, Vector2 off = default)
    {
        var at = o.Box!.OnScreen.Centre + off;
        Touch((at, TouchPhase.Began), (at, TouchPhase.Ended));
    }

    /// <summary>
    /// Each phase has a frame of its own; without the step between them, Began and Ended would fall
    /// into the same frame.
    /// </summary>
    public void Touch(params (Vector2 At, TouchPhase Phase)[] steps)
    {
        foreach (var (at, phase) in steps)
        {
            Input.Touch(at, phase);
            Game.Step();
        }
    }

    public void Until(Func<bool> isSo) => Game.Until(isSo);
}
