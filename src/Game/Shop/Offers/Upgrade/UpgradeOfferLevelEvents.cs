/*
 * Wraps the sender of a level's events: each call first updates the tracker, which decides from
 * lost runs whether the upgrade offer is due, and then goes on to inner with the same arguments.
 */
namespace Spindrift.Shop;

/// <summary>Tells the tracker that a run has begun or ended before passing the event on.</summary>
sealed class UpgradeOfferLevelEvents(ILevelScenarioEvents inner, UpgradeOfferTracker tracker) : ILevelScenarioEvents
{
    public void SendStartLevel(string title)
    {
        tracker.OnRunStarted();
        inner.SendStartLevel(title);
    }

    public void SendWin(string title, int score)
    {
        tracker.OnRunEndedWithoutLoss();
        inner.SendWin(title, score);
    }

    public void SendLose(string title, int score, float progress)
    {
        tracker.OnRunLost();
        inner.SendLose(title, score, progress);
    }

    public void SendPrematureExit(string title, int score, float progress)
    {
        // Leaving early clears the stored loss, but the losses counted in this session remain.
        tracker.OnRunEndedWithoutLoss();
        inner.SendPrematureExit(title, score, progress);
    }
}
