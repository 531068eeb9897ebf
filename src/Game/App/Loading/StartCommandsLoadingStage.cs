using Spindrift.Engagement;
using Spindrift.Lobby;

namespace Spindrift.App;

/// <summary>Executes commands left by the last launch, such as deleting all progress, before any of the player's files is opened.</summary>
public sealed class StartCommandsLoadingStage : LoadingStage
{
    public override void StartStage()
    {
        if (StartCommands.Take().Contains(StartCommands.ClearProgress)) ClearProgressAction.Execute();
        OnStageFinished();
    }
}
