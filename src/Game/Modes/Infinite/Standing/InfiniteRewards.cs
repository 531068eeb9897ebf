namespace Spindrift.Modes;

public sealed class InfiniteRewards(DailyMode manager) : DailyRewards(manager, grantMode: "");
