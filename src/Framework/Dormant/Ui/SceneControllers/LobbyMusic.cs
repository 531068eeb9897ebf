namespace Spindrift.Dormant;

/// <summary>Marks the object that brings the lobby's music.</summary>
public sealed class LobbyMusic : Component;
