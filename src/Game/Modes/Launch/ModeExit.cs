namespace Spindrift.Modes;

public static class ModeExit
{
    /// <summary>Leaves a mode's run for the lobby. Nothing else does, so call this even if the result cannot be shown.</summary>
    public static void LeaveToLobby() => Resolver.Find<IGlobalStatesController>()?.ShowBehaviourElements(BehaviourElements.Lobby);
}
