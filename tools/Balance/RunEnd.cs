using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Meta;

namespace Spindrift.Tools;

/// <summary>The way from a campaign run that is over, through its results and chests, for players who are programs.</summary>
public static class RunEnd
{
    const int MostFrames = 3000;

    /// <summary>Leaves the results without opening a chest, and returns in the frame in which the run is counted.</summary>
    /// <param name="step">Plays one frame.</param>
    public static void Pass(Action step)
    {
        var variables = Resolver.Need<IGlobalVariables>();
        var runs = variables.GetCampaignRunsCount();
        ToChests(step)?.Continue();
        Until(step, () => variables.GetCampaignRunsCount() > runs);
    }

    /// <summary>Waits for the results and leaves them. Null in a game without chests.</summary>
    public static PickChestWindow? ToChests(Action step)
    {
        var results = Find.First<RunEndScreen>()!;
        Until(step, () => results.Object.Get<CanvasGroup>()!.Alpha > 0);
        results.Continue();
        return PickChestWindow.Instance;
    }

    static void Until(Action step, Func<bool> isThere)
    {
        for (var i = 0; i < MostFrames && !isThere(); i++) step();
        if (!isThere()) throw new InvalidOperationException("The way from the run to the lobby ends nowhere");
    }
}
