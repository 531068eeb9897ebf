/*
 * Ties a button to a scroll page that shows while the tab is open. SetUp must succeed first,
 * because OpenTab, CloseTab and AddTool use the page it creates. A tab closes only its own page:
 * opening it raises TabOpened, and DebugToolsView then closes the tabs of other categories.
 */
namespace Spindrift.DebugTools;

/// <summary>A tab and its page of tools.</summary>
public sealed class ToolTab : Component
{
    public required PushButton tabButton;
    public required SceneObject contentParent;

    /// <summary>Creates the tab's page, a scroll view.</summary>
    public Func<SceneObject>? contentTemplate;

    /// <summary>Creates the frame around a tool, given its name.</summary>
    public required Func<string, SceneObject> toolWrapper;

    public Tones openedColor = Tones.Primary, closedColor = Tones.Neutral;

    SceneObject _content = null!;

    public event Action<ToolTab>? TabOpened;

    public string Category { get; private set; } = "";

    public ToolTab? SetUp(string category)
    {
        if (contentTemplate is null)
        {
            DebugToolsView.LogMissingTemplate(this);
            return null;
        }
        _content = contentTemplate();
        // Starts hidden, so even the only tab shows nothing until OpenTab runs.
        _content.ActiveSelf = false;
        contentParent.Add(_content);
        Category = tabButton.Text = _content.Name = category;
        tabButton.Clicked = OpenTab;
        return this;
    }

    public void OpenTab()
    {
        (_content.ActiveSelf, tabButton.Tones) = (true, openedColor);
        Events.Tell(TabOpened, this);
    }

    public void CloseTab() => (_content.ActiveSelf, tabButton.Tones) = (false, closedColor);

    public void AddTool(Func<SceneObject>? template)
    {
        // A missing template and one that returns null end alike: a log line and an unchanged
        // page.
        if (template?.Invoke() is not { } tool)
        {
            DebugToolsView.LogMissingTemplate(this);
            return;
        }
        var wrapper = toolWrapper(tool.Name);
        wrapper.Add(tool);
        _content.Get<ScrollView>()!.Content.Add(wrapper);
    }
}
