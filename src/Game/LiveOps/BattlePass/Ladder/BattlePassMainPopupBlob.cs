namespace Spindrift.LiveOps;

/// <summary>The bubble that all cells of the ladder share.</summary>
public sealed class BattlePassMainPopupBlob : RewardBubble;
