using System.Globalization;

namespace Spindrift.DebugTools;

/// <summary>
/// A piece of the developers' tools. A frame after its start it is either given <see cref="Init"/> or, where the build allows no such
/// tools, destroyed with its object. Nothing that changes the game may happen before.
/// </summary>
public class BaseDebugComponent : Component
{
    sealed class Shared
    {
        public DebugToolsProvider? Provider;
        public DebugToolsManager? Manager;
    }

    protected static DebugToolsProvider? toolsProvider
    {
        get => Game.Shared<Shared>().Provider.Live();
        set => Game.Shared<Shared>().Provider = value;
    }

    protected static DebugToolsManager? debugToolsManager
    {
        get => Game.Shared<Shared>().Manager.Live();
        set => Game.Shared<Shared>().Manager = value;
    }

    protected bool IsReady { get; private set; }

    /// <summary>The tool with its lines below each other.</summary>
    public SceneObject Build() => this.In(Box.Across(), Layout()).With(new Column { Spacing = 12 });

    protected static Label Info(string text = "") => Fonts.BodyLight(ToolParts.TextSize).Tells(text);

    /// <summary>For what comes from elsewhere, and may look like a tag.</summary>
    protected static Label Data()
    {
        var label = Info();
        label.HasTags = false;
        return label;
    }

    protected static SceneObject Line(Label text) => text.In(Box.Across());

    protected static SceneObject Beside(params ReadOnlySpan<SceneObject> parts) => ToolParts.Beside(parts);

    protected static int? Number(InputField field) => int.TryParse(field.Text, CultureInfo.InvariantCulture, out var n) ? n : null;

    protected static void Say(string text) => Toast.Log(text, Toast.LogLevel.Debug, 4);

    protected SceneObject Does(string text, Action action) => Does(ToolParts.Push(text), action);

    /// <summary>The button is dead until the build has been found to allow it.</summary>
    protected SceneObject Does(PushButton button, Action action)
    {
        button.Clicked = () =>
        {
            if (IsReady) action();
        };
        return button.In(Box.Across(ToolParts.Height)).Named(button.Text);
    }

    protected virtual SceneObject[] Layout() => [];

    protected virtual void Init() { }

    /// <summary>On the runner: its own routine would end when its tab is closed within that frame.</summary>
    protected override void Start() => CoroutineRunner.ImmortalInstance?.WaitFewFramesAndDo(PassGate, 1);

    void PassGate()
    {
        if (!Life.Alive(this)) return;
        IsReady = DebugModel.allowDebugTools;
        if (IsReady) Init();
        else Object.Destroy();
    }
}
