namespace Spindrift.LiveOps;

/// <summary>Sets up the calendar of events and their manager. Must be installed before features that add events.</summary>
sealed class EventsFeature : Feature
{
    public override void Install() => Services.Add(new LiveOpsRoot());

    public override void Complete()
    {
        var root = Resolver.Need<LiveOpsRoot>();
        root.Manager.Init();
        Services.Add(root.Previews);
    }

    /// <summary>Events start before all other steps: a popup may lead straight into a level whose win has to count.</summary>
    public override void AddTo(LobbyLayers lobby)
    {
        if (Resolver.Find<SinglePlayerEventManager>() is not { } manager) return;
        lobby.AddStep(new SinglePlayerEventManagerActivator(manager), LobbyTurn.Setup);
    }
}
