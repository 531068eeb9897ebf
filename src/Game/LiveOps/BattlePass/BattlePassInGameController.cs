using Spindrift.Level;

namespace Spindrift.LiveOps;

/// <summary>Reports won campaign levels to the battle pass.</summary>
public sealed class BattlePassInGameController : BaseSinglePlayerInGameController<BattlePassEvent>
{
    /// <summary>Always 1: all levels count alike.</summary>
    public static int GetLvlComplexityMultiplierBy(IInGameModel? level) => 1;

    protected override void OnActivateEvent()
    {
        var pass = eventController!;
        AddHandler(StartScenarioEvents.StartLvl.name,
            _ => pass.LvlComplexityId = GetLvlComplexityMultiplierBy(Resolver.Find<ILobbyToInGamePasser>()?.InGameModel));
        AddHandler(StartScenarioEvents.UserStep.name, args =>
        {
            if (args.GetArg(StartScenarioEvents.UserStep.Args.userStep) is 1) pass.IncrementAttempt();
        });
        AddHandler(WinScenarioEvents.Win.name, _ => pass.InGameWin());
    }
}
