/*
 * Ends its turn in the queue only when the tutorial is no longer active, checked once per frame,
 * or immediately if there is none to show.
 */
namespace Spindrift.Meta;

/// <summary>Starts the tutorial from the lobby's queue, once per visit.</summary>
public sealed class LobbyTurorialScenario : AbstractScenarioItem
{
    public override bool IsRemovable => true;

    public override bool CheckCondition() => true;

    public override void Execute()
    {
        if (Resolver.Find<ILobbyTutorial>() is { } tutorial && tutorial.TryToShow()) Run(Await(tutorial));
        else FinishExecute();
    }

    IEnumerator Await(ILobbyTutorial tutorial)
    {
        while (tutorial.IsActive) yield return null;
        FinishExecute();
    }
}
