namespace Spindrift.Dormant;

/// <summary>Base of drivers that store their data on a server.</summary>
public abstract class NetModelProviderStorageDriver : AbstractModelProviderStorageDriver;

/// <summary>Loads all models from the game's server, for a build that contains none.</summary>
/// <param name="retryOnFail">Whether to repeat a failed request until it succeeds.</param>
public sealed class AllGEModels_Server_StorageDriver(ServerStorageApi serverApi, bool retryOnFail) : NetModelProviderStorageDriver
{
    public override void beginLoadData(object? arg) => serverApi.LoadAllModels(OnDataLoaded, _ =>
    {
        if (retryOnFail && !Game.Current.IsQuitting) Game.Current.MainThread.Post(() => beginLoadData(arg));
        else OnDataLoaded(null);
    });

    public override void beginSaveData(object data) => throw new NotSupportedException("The server's models cannot be written");
}
