/*
 * Runs as a queue step that waits in a coroutine until the rating window is gone, and reports
 * itself finished even when no window was due.
 */
using Spindrift.PublisherSdk;

namespace Spindrift.Dormant;

/// <summary>An older step of the lobby's queue that shows the publisher's own rating window, once for each player.</summary>
public sealed class RateUsScenario : AbstractScenarioItem
{
    const string RatedKey = "rate_rat";
    const int MinRuns = 3;

    public bool Rated
    {
        get => Resolver.Need<IPrefs>().GetInt(RatedKey, 0) == 1;
        set => Resolver.Need<IPrefs>().SetInt(RatedKey, value ? 1 : 0);
    }

    public override bool IsRemovable => true;

    /// <summary>
    /// The number of runs and Rated are checked in Show instead, so the step may execute with
    /// nothing to show.
    /// </summary>
    public override bool CheckCondition() => true;

    public override void Execute() => Run(Show());

    IEnumerator Show()
    {
        if (Resolver.Need<IGlobalVariables>().GetCampaignRunsCount() >= MinRuns && !Rated)
        {
            var popup = new RateUsPopup();
            popup.OnRated += () => Rated = true;
            // Closing counts as rated too, so the window does not return for a player who
            // declined.
            popup.OnClose += () => Rated = true;
            var shown = popup.Build();
            Object.Add(shown);
            while (Life.Alive(shown) && shown.ActiveSelf) yield return null;
            shown.Destroy();
        }
        FinishExecute();
    }
}
