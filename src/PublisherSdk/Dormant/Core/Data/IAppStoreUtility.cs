namespace Spindrift.Dormant;

/// <summary>Opens another game's store page inside this game. Not bound on a desktop.</summary>
public interface IAppStoreUtility
{
    event Action? OnAppStoreLoadingStarted, OnAppStoreClosed;

    bool TryLoadAndOpenAppStore(string appId);
}
