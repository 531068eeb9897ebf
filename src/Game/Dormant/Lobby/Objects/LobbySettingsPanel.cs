namespace Spindrift.Dormant;

/// <summary>Marks the lobby's settings for whoever asks the scene.</summary>
public sealed class LobbySettingsPanel : Component, ISceneComponent
{
    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(LobbySettingsPanel), this);
}
