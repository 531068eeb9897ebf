using Spindrift.Leaderboards;

namespace Spindrift.Dormant;

/// <summary>Adds the tournament to the arguments of a game event.</summary>
public sealed class TournamentGameEventFiller : GameEventArgsFiller
{
    /// <summary>An object that provides the tournament, such as its icon.</summary>
    public SceneObject? providerOfBaseTournamentController;

    public override void FillParameters(GameEventsArgs gameEventArgs)
    {
        if (providerOfBaseTournamentController.Live()?.Get<IProviderOf<BaseTournamentController?>>()?.Get().Live() is not { } controller)
            return;
        gameEventArgs.SetArg("id", controller.id);
        gameEventArgs.SetArg("name", controller.Object.Name);
        gameEventArgs.SetArg("lo_type", controller.Object.Name);
        gameEventArgs.SetArg("lo_id", controller.id);
        gameEventArgs.SetArg("number_lo", controller.SequenceNumber);
        gameEventArgs.SetArg("time_to_end", (int)controller.Timer.TimeToStop);
        gameEventArgs.SetArg("end_type", "time");
    }
}
