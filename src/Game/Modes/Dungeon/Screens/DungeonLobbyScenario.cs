namespace Spindrift.Modes;

/// <summary>Opens the staged dungeon's window if the player wants another run or the launch has failed.</summary>
sealed class DungeonLobbyScenario(DungeonManager manager) : AbstractScenarioItem
{
    public override bool IsRemovable => true;

    /// <summary>Failed launches of the dungeon map are reported here too, but are handled by the map.</summary>
    public override bool CheckCondition() =>
        manager is { ReturnToWindowPending: true, IsRunInProgress: false } && !DungeonGameMode.IsMap && manager.IsUnlocked;

    public override void Execute()
    {
        if (manager.ConsumeReturnToWindow() && DungeonWindow.Current is null) DungeonWindow.Show();
        FinishExecute();
    }
}
