/*
 * Lets the tabs drive the state. Opening a tab, here or directly on the tab, reaches
 * OnStatusChanged through its event, and that handler closes the previous tab and records the new
 * one.
 */
namespace Spindrift.Dormant;

/// <summary>Keeps exactly one of its tabs open, initially the first.</summary>
public sealed class TabsController
{
    readonly List<PopupTab> _tabs = [];

    public TabsController(params PopupTab?[] tabs)
    {
        foreach (var tab in tabs) Add(tab);
    }

    public PopupTab? CurrentTab { get; private set; }

    public void Add(PopupTab? tab)
    {
        if (tab is null || _tabs.Contains(tab)) return;
        tab.Initialize();
        _tabs.Add(tab);
        tab.onStatusChanged += OnStatusChanged;
        // Comes after the subscription, because only the handler sets CurrentTab.
        if (CurrentTab is null) tab.Open();
    }

    public void OpenTab(PopupTab? tab) => tab?.Open();

    public void OpenTab(int tabIndex) => OpenTab(GetTab(tabIndex));

    public PopupTab? GetTab(int tabIndex) => _tabs.ElementAtOrDefault(tabIndex);

    void OnStatusChanged(PopupTab tab)
    {
        if (!tab.IsOpened || tab == CurrentTab) return;
        // If closing raises the event again, the IsOpened check ends that nested call.
        CurrentTab?.Close();
        CurrentTab = tab;
    }
}
