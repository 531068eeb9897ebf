namespace Spindrift.Framework;

/// <summary>
/// Limits the popups that appear before the player can press Play. Steps that exceed the limit stay in the queue for later lobbies. It
/// survives scene changes.
/// </summary>
public sealed class PopupRation
{
    /// <summary>
    /// The number of popups after arriving, and after a run. The last one may have a follow-up, so there can be three and two.
    /// </summary>
    const int OnArrival = 2, AfterRun = 1;

    /// <summary>Absence after which returning to the lobby counts as arriving.</summary>
    static readonly TimeSpan s_absence = TimeSpan.FromHours(1);

    /// <summary>Types of the scene's steps that have shown a popup since the launch.</summary>
    readonly HashSet<Type> _served = [];

    readonly Predicate<IScenarioItem> _comesFirst, _isUnserved, _hasRoom;
    DateTime _since;
    int _left;
    bool _hasArrived;

    /// <summary>
    /// How many popups each lobby has room for, in place of the game's own numbers: 0 where nobody is there to read them, and as many as
    /// it likes for a test that is about them.
    /// </summary>
    public int? Allowance
    {
        get;
        set => _left = (field = value) ?? OnArrival;
    }

    public PopupRation()
    {
        _hasRoom = item => _left > 0 || !item.IsPopupScenario;
        _isUnserved = item => _hasRoom(item) && !_served.Contains(item.GetType());
        _comesFirst = item => !item.IsPopupScenario || _left > 0 && item is not AbstractScenarioItem;
    }

    internal void EnterLobby()
    {
        Fill(_hasArrived ? AfterRun : OnArrival);
        _hasArrived = true;
    }

    /// <summary>
    /// The next step to run. Popups queued for an occasion, such as a daily bonus or a race, come before the scene's own, which can wait.
    /// Of these, one that appears in every lobby must not use up all turns.
    /// </summary>
    internal IScenarioItem? FirstDue(List<IScenarioItem> queue)
    {
        if ((DateTimeProvider.UtcNow - _since).Duration() >= s_absence) Fill(OnArrival);
        return ScenarioSteps.FirstDue(queue, _comesFirst) ?? ScenarioSteps.FirstDue(queue, _isUnserved)
            ?? ScenarioSteps.FirstDue(queue, _hasRoom);
    }

    internal void NoteWindowOf(IScenarioItem item)
    {
        _left--;
        if (item is AbstractScenarioItem) _served.Add(item.GetType());
    }

    /// <summary>Nothing comes between a newcomer and their first run.</summary>
    void Fill(int popups) => (_left, _since) =
        (Allowance ?? (Resolver.Need<IGlobalVariables>().GetCampaignRunsCount() == 0 ? 0 : popups), DateTimeProvider.UtcNow);
}
