namespace Spindrift.Dormant;

/// <summary>The tab that opens one page of a popup.</summary>
public class PopupTab : Component
{
    public required PopupTabContent tabContent;

    /// <summary>Objects shown while the tab is open.</summary>
    public OnOffObjects onOffObjects = new();

    public Action<PopupTab>? onOpenEvent;

    /// <summary>Raised when the tab has opened or closed.</summary>
    public event Action<PopupTab>? onStatusChanged;

    public PopupTabContent TabContent => tabContent;

    public bool IsOpened { get; private set; }

    /// <summary>Whether the tab itself is visible.</summary>
    public bool IsShowed { get; private set; } = true;

    public void Initialize() => tabContent.Initialize();

    public void Open()
    {
        if (IsOpened) return;
        Become(isOpened: true);
        Events.Tell(onOpenEvent, this);
    }

    public void Close()
    {
        if (IsOpened) Become(isOpened: false);
    }

    public void Hide()
    {
        Close();
        Object.ActiveSelf = IsShowed = false;
    }

    public void Show() => Object.ActiveSelf = IsShowed = true;

    void Become(bool isOpened)
    {
        IsOpened = isOpened;
        if (isOpened) tabContent.Show();
        else tabContent.Hide();
        onOffObjects.SetStatus(isOpened);
        Events.Tell(onStatusChanged, this);
    }
}
