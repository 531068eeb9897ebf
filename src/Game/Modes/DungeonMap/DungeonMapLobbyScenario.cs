namespace Spindrift.Modes;

/// <summary>Opens the map's window if the player wanted to return to it, or lost a run by closing the game.</summary>
sealed class DungeonMapLobbyScenario(DungeonMapManager manager) : AbstractScenarioItem
{
    public override bool IsRemovable => true;

    public override bool CheckCondition() =>
        manager.IsLoaded && (manager.ReturnToWindowPending || manager.Progress.Data.interruptedRunId != "") && manager.IsUnlocked;

    public override void Execute()
    {
        manager.ConsumeReturnToWindow();
        if (DungeonMapWindow.Current is null) DungeonMapWindow.Show();
        FinishExecute();
    }
}
