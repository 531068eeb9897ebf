using Spindrift.Leaderboards;

namespace Spindrift.Dormant;

/// <summary>Adds to an event which tournament it is about.</summary>
public sealed class TournamentGameEventFiller : GameEventArgsFiller
{
    /// <summary>Such as the tournament's icon.</summary>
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
