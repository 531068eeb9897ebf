namespace Spindrift.Modes;

public static class ModeExit
{
    /// <summary>After the run of a mode nothing else leads there: a result that cannot be shown must call this too.</summary>
    public static void LeaveToLobby() => Resolver.Find<IGlobalStatesController>()?.ShowBehaviourElements(BehaviourElements.Lobby);
}
