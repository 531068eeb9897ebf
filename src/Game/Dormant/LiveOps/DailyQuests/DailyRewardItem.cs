/*
 * Names a reward's product; as a record, it compares by that name.
 */
namespace Spindrift.Dormant;

public sealed record DailyRewardItem(string ProductName);
