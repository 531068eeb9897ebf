namespace Spindrift.Modes;

/// <summary>Opens the staged dungeon's window for a player who wants another run, or whose launch has failed.</summary>
sealed class DungeonLobbyScenario(DungeonManager manager) : AbstractScenarioItem
{
    public override bool IsRemovable => true;

    /// <summary>A failed launch of the map is heard here too, and is the map's matter.</summary>
    public override bool CheckCondition() =>
        manager is { ReturnToWindowPending: true, IsRunInProgress: false } && !DungeonGameMode.IsMap && manager.IsUnlocked;

    public override void Execute()
    {
        if (manager.ConsumeReturnToWindow() && DungeonWindow.Current is null) DungeonWindow.Show();
        FinishExecute();
    }
}
