namespace Spindrift.PublisherSdk;

/// <summary>Acts on a click on an ad for another game of the publisher.</summary>
public interface ICrossPromoClickProcessor
{
    void OnClick(ICrossPromoAdActionParams adData);
}

/// <summary>Opens another game's page of the store inside this one. No module of a desktop binds it.</summary>
public interface IAppStoreUtility
{
    event Action? OnAppStoreLoadingStarted, OnAppStoreClosed;

    bool TryLoadAndOpenAppStore(string appId);
}
