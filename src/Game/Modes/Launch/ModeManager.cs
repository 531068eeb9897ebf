using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Base of all modes' managers: settings, availability, and the return to the mode's window.</summary>
public abstract class ModeManager
{
    readonly ServerJsonParameters _parameters;
    readonly PendingFlag _returnToWindow = new();

    protected ModeManager(ServerJsonParametersManager serverParameters)
    {
        _parameters = serverParameters[ServerParameterTypes.Parameters];
        _parameters.ChangedEvent += OnServerParametersChanged;
    }

    /// <summary>Raised when the settings have changed.</summary>
    public event Action? OnConfigChanged;

    /// <summary>Whether settings and progress are loaded.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>
    /// Whether the mode is on. Decided once when loading, so that a mode neither appears nor disappears while the game runs.
    /// </summary>
    public bool IsEnabled { get; private set; }

    public abstract bool IsUnlocked { get; }

    /// <summary>Whether the lobby should open the mode's window, because the player comes from the mode.</summary>
    public bool ReturnToWindowPending { get => _returnToWindow.IsSet; set => _returnToWindow.IsSet = value; }

    public void RequestReturnToWindow() => ReturnToWindowPending = true;

    public bool ConsumeReturnToWindow() => _returnToWindow.Consume();

    public IEnumerator LoadAsync()
    {
        while (!_parameters.IsLoaded) yield return null;
        IsEnabled = Configure(_parameters.Data);
        LoadState();
        IsLoaded = true;
        if (IsEnabled) OnLoaded();
    }

    /// <summary>
    /// Connects the mode to the ticket shop and to rewards with its tickets, and suggests it to players who look for something else to
    /// play.
    /// </summary>
    internal TicketMode JoinTickets(TicketShopKind kind, Action showWindow)
    {
        _ = IsUnlocked;     // the first check decides whether the player's level unlocks the mode, so it must not happen later
        var tickets = TicketMode.Of(kind);
        tickets.IsVisible = () => IsUnlocked;
        TicketAccessPopup.AddDestination(tickets.Destination, tickets.IsVisible, showWindow);
        return tickets;
    }

    /// <summary>Reads the settings; returns whether the mode is on, which counts only when loading.</summary>
    private protected abstract bool Configure(GameParametersCollection parameters);

    private protected abstract void LoadState();

    /// <summary>Called after loading, only if the mode is on.</summary>
    private protected virtual void OnLoaded() { }

    void OnServerParametersChanged()
    {
        if (!IsLoaded || !_parameters.IsLoaded) return;
        Configure(_parameters.Data);
        Events.Tell(OnConfigChanged);
    }
}
