/*
 * Fills the dungeon's row from the map if it is on, otherwise from the staged dungeon, and opens
 * the matching window.
 */
namespace Spindrift.Modes;

public sealed class DungeonModeRow : GameModeRow
{
    public override IGameMode Mode => GameModesList.Dungeon;

    protected override string TitleKey => "modes_dungeon";

    /// <summary>
    /// Read once, when the row is built, so a later switch between the dungeons does not change the
    /// description.
    /// </summary>
    protected override string? DescriptionKey => DungeonGameMode.IsMap ? null : "dng_mode_descr";

    private protected override ModeLook Look => ModeLook.Dungeon;

    protected override void RefreshContent()
    {
        SetTickets(DungeonMapTickets.Balance);
        if (DungeonGameMode.Map is { } map) SetStanding(map.HasRun ? "dngm_row_saved" : "dngm_row_wins", map.Today.winsToday);
        else SetStanding("dng_week_points", DungeonGameMode.Staged?.Progress.WeekPoints);
    }

    protected override void OnAction()
    {
        if (DungeonGameMode.IsMap) DungeonMapWindow.Show();
        else DungeonWindow.Show();
    }
}
