/*
 * Binds the shared daily rewards to the grant mode of Time Attack.
 */
namespace Spindrift.Modes;

public sealed class TimeAttackRewards(DailyMode manager) : DailyRewards(manager, InfiniteRewardGrant.TimeAttackMode);
