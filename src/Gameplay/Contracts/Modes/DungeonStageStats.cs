namespace Spindrift.Gameplay;

/// <summary>The result of a dungeon stage. The levels are those of the upgrades bought during it.</summary>
public readonly record struct DungeonStageStats(
    bool exitedFromMenu, float seconds, int ringsPassed, int ringsTotal, int revives, int expEarned, int coinsEarned,
    int damageLevel, int incomeLevel);
