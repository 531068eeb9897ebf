namespace Spindrift.Dormant;

/// <summary>Calls some items of the lobby's edges in and sends others away, while its object is on.</summary>
public sealed class TopPanelItemViewShowerComponent : Component
{
    public bool showOnEnable = true;

    /// <summary>Does it again each time the edges come back.</summary>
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
