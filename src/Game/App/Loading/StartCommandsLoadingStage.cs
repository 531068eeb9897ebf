using Spindrift.Engagement;
using Spindrift.Lobby;

namespace Spindrift.App;

/// <summary>Does what the last launch has left for this one, once, before anything opens the player's files.</summary>
public sealed class StartCommandsLoadingStage : LoadingStage
{
    public override void StartStage()
    {
        if (StartCommands.Take().Contains(StartCommands.ClearProgress)) ClearProgressAction.Execute();
        OnStageFinished();
    }
}
