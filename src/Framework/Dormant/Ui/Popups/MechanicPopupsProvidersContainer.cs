namespace Spindrift.Dormant;

public interface IMechanicPopupProvider
{
    /// <summary>The popup to show; null if there is none.</summary>
    string? GetPopupName(MechanicPopupsProvidersContainer.GameState gameState);
}

/// <summary>Asks the game mechanics of a scene which popup to show at the end of a level.</summary>
public sealed class MechanicPopupsProvidersContainer : Component, ISceneComponent
{
    public enum GameState
    {
        Prelose,
        Win,
    }

    readonly List<IMechanicPopupProvider> _providers = [];

    /// <summary>Returns the first popup that any mechanic wants to show.</summary>
    public string? GetMechanicPopupName(GameState gameState) =>
        _providers.Select(provider => provider.GetPopupName(gameState)).FirstOrDefault(static name => name != null);

    public void RegisterProvider(IMechanicPopupProvider provider)
    {
        if (_providers.Contains(provider)) DebugConsole.Log("provider already exists", LogLevel.Error);
        else _providers.Add(provider);
    }

    public void UnregisterProvider(IMechanicPopupProvider provider)
    {
        if (!_providers.Remove(provider)) DebugConsole.Log($"container doesn't contain {provider}", LogLevel.Error);
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(MechanicPopupsProvidersContainer), this);
}
