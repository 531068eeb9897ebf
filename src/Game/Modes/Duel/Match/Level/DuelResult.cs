namespace Spindrift.Modes;

/// <summary>The result of a duel, with the coins and keys that were paid.</summary>
public readonly record struct DuelResult(
    bool PlayerWon, float PlayerDamage, float BotDamage, float PlayerScore, float BotScore, DuelScoringMode ScoringMode,
    int KeysCollectedThisRun, int CoinEarnedThisRun, int RewardCoins, bool WasPrematureExit, DuelOpponent? Opponent);
