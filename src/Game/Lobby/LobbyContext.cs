namespace Spindrift.Lobby;

/// <summary>The scene of the lobby: layers to which the features add what is theirs.</summary>
public static class LobbyContext
{
    public const string Name = "LobbyContext";

    internal static SceneObject Build()
    {
        var lobby = new LobbyLayers();
        foreach (var feature in Features.All) feature.AddTo(lobby);
        LobbyFrame.Furnish(lobby);
        return new SceneObject(Name) { new SceneContext { contextName = Name }, lobby.All };
    }
}
