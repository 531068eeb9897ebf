namespace Spindrift.DebugTools;

/// <summary>The panel's tabs, of which one is open. The back key hides the panel.</summary>
public sealed class DebugToolsView : Component, IBackReceiver
{
    public required SceneObject tabParent;
    public Func<SceneObject>? toolTabTemplate;

    readonly List<ToolTab> _toolTabs = [];

    public IReadOnlyList<ToolTab> ToolTabs => _toolTabs;

    /// <summary>Returns the tab of a category, creating it if necessary. It is closed unless it is the only one.</summary>
    public ToolTab? AddTab(string category)
    {
        var tab = _toolTabs.Find(known => known.Category == category) ?? Make(category);
        if (_toolTabs.Count > 1) tab?.CloseTab();
        return tab;
    }

    bool IBackReceiver.Back()
    {
        Object.ActiveSelf = false;
        return true;
    }

    internal static void LogMissingTemplate(Component owner) => DebugConsole.Log($"{owner.GetType().Name} instantiate of null");

    protected override void Enable()
    {
        BackKey.Add(this);
        Object.PopIn();
    }

    protected override void Disable() => BackKey.Remove(this);

    ToolTab? Make(string category)
    {
        if (toolTabTemplate?.Invoke() is not { } made)
        {
            LogMissingTemplate(this);
            return null;
        }
        if (made.Get<ToolTab>()!.SetUp(category) is not { } tab) return null;
        tabParent.Add(made);
        tab.TabOpened += OnTabOpened;
        _toolTabs.Add(tab);
        return tab;
    }

    void OnTabOpened(ToolTab opened)
    {
        foreach (var tab in _toolTabs)
            if (tab.Category != opened.Category) tab.CloseTab();
    }
}
