namespace Spindrift.Modes;

/// <summary>Analytics events common to both daily modes.</summary>
/// <param name="unit">Suffix of parameter names that hold a result.</param>
public abstract class DailyAnalytics(string prefix, string unit)
{
    /// <summary>The reason reported for the tickets that a run costs.</summary>
    public string Mode => prefix.TrimEnd('_');

    public void WindowOpened(string source, int attemptsUsed, int dayBest) =>
        Report("window_open").With("source", source).With("attempts_used", attemptsUsed).With("day_best" + unit, dayBest).Send();

    /// <param name="method">Either "free" or "ticket".</param>
    public void AttemptSpent(string method, int attemptNumber) =>
        Report("attempt_spent").With("method", method).With("attempt", attemptNumber).Send();

    /// <param name="method">Either "ad" or the name of a product.</param>
    public void TicketBought(string method, int amount) => Report("ticket_bought").With("method", method).With("amount", amount).Send();

    public void DayResult(InfiniteDayResult day) =>
        Report("day_result").With("day", day.dayKey).With("place", day.place).With("best" + unit, day.best).With("online", day.online)
            .With("reward_tier", day.rewardIndex).Send();

    public void RewardClaimed(InfiniteDayResult day) =>
        Report("reward_claimed").With("day", day.dayKey).With("place", day.place).With("keys", day.grantedKeys)
            .With("duel_tickets", day.grantedDuelTickets).Send();

    public void GpgsLogin(bool success) => Report("gpgs_login").With("success", success).Send();

    protected ModeReport Report(string name) => new(prefix + name);
}
