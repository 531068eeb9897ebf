namespace Spindrift.LiveOps;

/// <summary>The bubble shared by all cells of the ladder.</summary>
public sealed class BattlePassMainPopupBlob : RewardBubble;
