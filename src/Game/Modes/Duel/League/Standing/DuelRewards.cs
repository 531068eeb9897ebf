/*
 * Gives the shared daily rewards the duel's table and grant mode.
 */
namespace Spindrift.Modes;

public sealed class DuelRewards(DuelTable owner) : DailyRewards(owner, InfiniteRewardGrant.DuelMode);
