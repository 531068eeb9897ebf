namespace Spindrift.Lobby;

/// <summary>The scene of the lobby: layers to which the features add what is theirs.</summary>
public static class LobbyContext
{
    public const string Name = "LobbyContext";

    internal static SceneObject Build() => Build(null);

    /// <param name="more">What a scene of the gallery adds.</param>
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
