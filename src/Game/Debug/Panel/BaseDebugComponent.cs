using System.Globalization;

namespace Spindrift.DebugTools;

/// <summary>
/// Base of the developers' tools. One frame after its start a tool either gets <see cref="Init"/> or, if the build allows no tools, is
/// destroyed with its object. Do not change anything in the game before that.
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

    /// <summary>Builds the tool, with its lines one below the other.</summary>
    public SceneObject Build() => this.In(Box.Across(), Layout()).With(new Column { Spacing = 12 });

    protected static Label Info(string text = "") => Fonts.BodyLight(ToolParts.TextSize).Tells(text);

    /// <summary>A label for texts from elsewhere. It does not interpret tags.</summary>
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

    /// <summary>A line with a button. Clicks are ignored until it is known that the build allows tools.</summary>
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

    /// <summary>Uses the shared runner, since closing the tab within that frame would stop a routine of its own.</summary>
    protected override void Start() => CoroutineRunner.ImmortalInstance?.WaitFewFramesAndDo(PassGate, 1);

    void PassGate()
    {
        if (!Life.Alive(this)) return;
        IsReady = DebugModel.allowDebugTools;
        if (IsReady) Init();
        else Object.Destroy();
    }
}
