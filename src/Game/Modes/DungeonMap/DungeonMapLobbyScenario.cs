namespace Spindrift.Modes;

/// <summary>Opens the map's window for a player who wanted to come back to it, or whose run was lost by closing the game.</summary>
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
