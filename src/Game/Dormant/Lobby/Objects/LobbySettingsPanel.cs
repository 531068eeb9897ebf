namespace Spindrift.Dormant;

/// <summary>Marks the lobby's settings panel, so that it can be found in the scene.</summary>
public sealed class LobbySettingsPanel : Component, ISceneComponent
{
    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(LobbySettingsPanel), this);
}
