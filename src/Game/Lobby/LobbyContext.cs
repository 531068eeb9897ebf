namespace Spindrift.Lobby;

/// <summary>Builds the scene of the lobby from layers, to which every feature adds its objects.</summary>
public static class LobbyContext
{
    public const string Name = "LobbyContext";

    internal static SceneObject Build() => Build(null);

    /// <param name="more">Adds further objects; used by scenes of the gallery.</param>
    internal static SceneObject Build(Action<LobbyLayers>? more)
    {
        var lobby = new LobbyLayers();
        lobby.Idle.Ration = Game.Shared<PopupRation>();
        foreach (var feature in Features.All) feature.AddTo(lobby);
        more?.Invoke(lobby);
        LobbyFrame.Furnish(lobby);
        return new SceneObject(Name) { new SceneContext { contextName = Name }, lobby.All };
    }
}
