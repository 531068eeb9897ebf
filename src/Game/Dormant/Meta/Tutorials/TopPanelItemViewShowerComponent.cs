namespace Spindrift.Dormant;

/// <summary>Shows some items at the lobby's edges and hides others while its object is active.</summary>
public sealed class TopPanelItemViewShowerComponent : Component
{
    public bool showOnEnable = true;

    /// <summary>Whether to do so again each time the edges reappear.</summary>
    public bool trackShows;

    public List<string> topPanelResources = [], hideResources = [];

    UIPanelItemsController? topPanel;

    public void ShowAndHideItems()
    {
        foreach (var name in topPanelResources) topPanel?.ShowItem(name, animatedShow: true);
        foreach (var name in hideResources) topPanel?.HideItem(name, animatedHide: true);
    }

    protected override void Wake()
    {
        topPanel = UIPanelItemsController.Current;
        if (topPanel is null) Destroy();
    }

    protected override void Enable()
    {
        OnTopPanelShown();
        if (trackShows) topPanel?.LobbyItemsShown += OnTopPanelShown;
    }

    protected override void Disable()
    {
        topPanel?.LobbyItemsShown -= OnTopPanelShown;
        if (!showOnEnable) return;
        foreach (var name in topPanelResources) topPanel.Live()?.HideItem(name, animatedHide: true);
    }

    void OnTopPanelShown()
    {
        if (showOnEnable) ShowAndHideItems();
    }
}
