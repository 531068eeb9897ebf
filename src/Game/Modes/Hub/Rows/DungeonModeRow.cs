namespace Spindrift.Modes;

public sealed class DungeonModeRow : GameModeRow
{
    public override IGameMode Mode => GameModesList.Dungeon;

    protected override string TitleKey => "modes_dungeon";

    private protected override ModeLook Look => ModeLook.Dungeon;

    protected override void RefreshContent()
    {
        SetTickets(DungeonMapTickets.Balance);
        if (DungeonGameMode.Map is { } map) SetStanding(map.HasRun ? "dngm_row_saved" : "dngm_row_wins", map.Today.winsToday);
    }

    protected override void OnAction() => DungeonMapWindow.Show();
}
