/*
 * Sends a tournament's analytics events through the shared GameEventManager. Report is the path
 * for the controller's own milestones: it names the controller as sender, adds level and league,
 * and registers the name before notifying. SendGameEvent takes the shorter path through Send, with
 * only the id and name that Named puts into both kinds.
 */
namespace Spindrift.Leaderboards;

/// <summary>Analytics events of a tournament.</summary>
public partial class BaseTournamentController
{
    public void SendGameEvent(string name) => Send(name, sender: null);

    /// <summary>
    /// This base has no scores per part, so the three values in the completed event are 0 unless a
    /// derived class overrides this.
    /// </summary>
    public virtual int GetMyScoresInMain(int part) => 0;

    protected virtual void SendStartQualifyEvent() => Report("TournamentQualifyStart");

    protected virtual void SendCompletedEvent() => Report("TournamentCompleted",
        ("teamId", teamStatController.teamId), ("groupId", teamStatController.groupId), ("teamTargets", 0), ("place", MyPlace),
        ("scoresInMain1", GetMyScoresInMain(0)), ("scoresInMain2", GetMyScoresInMain(1)), ("scoresInMain3", GetMyScoresInMain(2)),
        ("lo_type", Object.Name + id), ("number_lo", SequenceNumber), ("stage", Stage), ("prize", 0),
        ("time_to_end", (int)Timer.TimeToStop), ("end_type", "time"));

    void SendStartMainEvent() =>
        Report("TournamentMainStart", ("teamId", teamStatController.teamId), ("groupId", teamStatController.groupId));

    void Report(string name, params ReadOnlySpan<(string Key, object? Value)> values)
    {
        var (bus, args) = (Resolver.Need<GameEventManager>(), Named(this));
        args.SetArg("level", CurrentLevel);
        args.SetArg("league", MyLeague);
        foreach (var (key, value) in values) args.SetArg(key, value);
        // Registration comes first, so the name is known to the manager when the event is raised.
        bus.RegisterGameEvent(name);
        bus.Notify(name, args);
    }

    void Send(string name, object? sender) => Resolver.Need<GameEventManager>().Notify(name, Named(sender), doNotNotifyMyself: true);

    GameEventsArgs Named(object? sender)
    {
        var args = new GameEventsArgs(sender);
        args.SetArg("id", id);
        args.SetArg("name", Object.Name);
        return args;
    }
}
