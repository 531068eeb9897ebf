namespace Spindrift.Dormant;

/// <summary>Base of drivers whose data lies on a server.</summary>
public abstract class NetModelProviderStorageDriver : AbstractModelProviderStorageDriver;

/// <summary>All models as the game's server has them, for a build that brings none along.</summary>
/// <param name="retryOnFail">It asks until it gets them, or the game ends.</param>
public sealed class AllGEModels_Server_StorageDriver(ServerStorageApi serverApi, bool retryOnFail) : NetModelProviderStorageDriver
{
    public override void beginLoadData(object? arg) => serverApi.LoadAllModels(OnDataLoaded, _ =>
    {
        if (retryOnFail && !Game.Current.IsQuitting) Game.Current.MainThread.Post(() => beginLoadData(arg));
        else OnDataLoaded(null);
    });

    public override void beginSaveData(object data) => throw new NotSupportedException("The server's models cannot be written");
}
