namespace Spindrift.Modes;

/// <summary>How a duel has ended. Coins and keys are what it has paid.</summary>
public readonly record struct DuelResult(
    bool PlayerWon, float PlayerDamage, float BotDamage, float PlayerScore, float BotScore, DuelScoringMode ScoringMode,
    int KeysCollectedThisRun, int CoinEarnedThisRun, int RewardCoins, bool WasPrematureExit, DuelOpponent? Opponent);
