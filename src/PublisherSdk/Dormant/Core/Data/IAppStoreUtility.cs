namespace Spindrift.Dormant;

/// <summary>Opens another game's page of the store inside this one. No module of a desktop binds it.</summary>
public interface IAppStoreUtility
{
    event Action? OnAppStoreLoadingStarted, OnAppStoreClosed;

    bool TryLoadAndOpenAppStore(string appId);
}
