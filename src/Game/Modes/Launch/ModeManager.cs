using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>What the manager of every mode derives from: its settings, whether the mode is there, and the way back to its window.</summary>
public abstract class ModeManager
{
    readonly ServerJsonParameters _parameters;
    readonly PendingFlag _returnToWindow = new();

    protected ModeManager(ServerJsonParametersManager serverParameters)
    {
        _parameters = serverParameters[ServerParameterTypes.Parameters];
        _parameters.ChangedEvent += OnServerParametersChanged;
    }

    /// <summary>The settings are others: the document has changed.</summary>
    public event Action? OnConfigChanged;

    /// <summary>Settings and progress are there from then on.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>As the document said at the load: a mode neither comes nor goes while the game runs.</summary>
    public bool IsEnabled { get; private set; }

    public abstract bool IsUnlocked { get; }

    /// <summary>The player comes from the mode: the lobby is to open its window.</summary>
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
    /// Makes the mode known to the ticket shop, to rewards that hold its tickets, and to players who look for something else to play.
    /// </summary>
    internal TicketMode JoinTickets(TicketShopKind kind, Action showWindow)
    {
        _ = IsUnlocked;     // the first look decides whether the player's level opens it, so it must not wait for a later day
        var tickets = TicketMode.Of(kind);
        tickets.IsVisible = () => IsUnlocked;
        TicketAccessPopup.AddDestination(tickets.Destination, tickets.IsVisible, showWindow);
        return tickets;
    }

    /// <summary>Reads the settings. Whether they switch the mode on counts only at the load.</summary>
    private protected abstract bool Configure(GameParametersCollection parameters);

    private protected abstract void LoadState();

    /// <summary>Only when it is enabled.</summary>
    private protected virtual void OnLoaded() { }

    void OnServerParametersChanged()
    {
        if (!IsLoaded || !_parameters.IsLoaded) return;
        Configure(_parameters.Data);
        Events.Tell(OnConfigChanged);
    }
}
