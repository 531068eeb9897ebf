namespace Spindrift.Modes;

/// <summary>All modes in the lobby's list. They have no state, so all games share them.</summary>
public static class GameModesList
{
    public static readonly InfiniteGameMode Infinite = new();
    public static readonly DuelGameMode Duel = new();
    public static readonly DungeonGameMode Dungeon = new();
    public static readonly TimeAttackGameMode TimeAttack = new();
    public static readonly IGameMode[] All = [Infinite, Duel, Dungeon, TimeAttack];

    public static bool AnyVisible() => Array.Exists(All, static mode => mode.IsVisible);

    public static bool AnyNotification() => Array.Exists(All, static mode => mode.IsVisible && mode.HasNotification);
}
