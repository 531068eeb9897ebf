namespace Spindrift.Framework;

/// <summary>
/// Keeps popups from piling up in front of Play. A lobby has room for few; the steps that find none stay due, and get their turn in one
/// of the next. It outlives scenes.
/// </summary>
public sealed class PopupRation
{
    /// <summary>The last of them may have a sequel, which makes three and two.</summary>
    const int OnArrival = 2, AfterRun = 1;

    /// <summary>Who has left the lobby open for so long arrives anew.</summary>
    static readonly TimeSpan s_absence = TimeSpan.FromHours(1);

    /// <summary>The steps of the scene that have had a popup since the launch.</summary>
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

    internal void EnterLobby() =>
        (_left, _since, _hasArrived) = (Allowance ?? (_hasArrived ? AfterRun : OnArrival), DateTimeProvider.UtcNow, true);

    /// <summary>
    /// Popups that were queued for an occasion, such as a day's bonus or a race, go before those of the scene, which keep. Of these, one
    /// that comes in every lobby until it is obeyed must not take all turns.
    /// </summary>
    internal IScenarioItem? FirstDue(List<IScenarioItem> queue)
    {
        if ((DateTimeProvider.UtcNow - _since).Duration() >= s_absence) (_left, _since) = (Allowance ?? OnArrival, DateTimeProvider.UtcNow);
        return ScenarioSteps.FirstDue(queue, _comesFirst) ?? ScenarioSteps.FirstDue(queue, _isUnserved)
            ?? ScenarioSteps.FirstDue(queue, _hasRoom);
    }

    internal void NoteWindowOf(IScenarioItem item)
    {
        _left--;
        if (item is AbstractScenarioItem) _served.Add(item.GetType());
    }
}
