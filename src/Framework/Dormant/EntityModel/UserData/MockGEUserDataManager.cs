/*
 * Lets a game run without player data: load attaches a new ResourceUserData to each resource and
 * reports completion at once, while the other overrides do nothing or approve. The model manager
 * must have its models before load is called, as only the resources it returns then receive data.
 */
namespace Spindrift.Dormant;

/// <summary>A manager that gives resources empty data, and neither changes, saves nor sends anything.</summary>
public sealed class MockGEUserDataManager(AbstractGEModelManager modelManager) : AbstractGEUserDataManager
{
    public override void load()
    {
        foreach (var resource in modelManager.All<ResourceModel>()) resource.userData = new ResourceUserData(resource);
        // Set before TellLoading, so that code reacting to the complete state already finds
        // IsLoaded true.
        IsLoaded = true;
        TellLoading(new() { State = LoadingState.complete, Progress = 100 });
    }

    /// <summary>
    /// Approves any list, even though applayUDModifications will then change nothing.
    /// </summary>
    public override bool checkUDModificationsApplaying(IReadOnlyList<UDModification> modifications) => true;

    public override void applayUDModifications(
        IReadOnlyList<UDModification>? modifications, bool sync = true, bool overwrite = false, bool serverSync = false)
    { }

    public override void AddPreprocessor(IApplyModificationsPreprocessor processor) { }

    public override void AddOrUpdateModels(ModelsByType models) { }

    public override void resetGEUserDataModels() { }

    public override void DoModificationsSyncFromServer(bool fullReload) { }

    public override void ShowSyncWarning(string? overrideMessage = null) { }

    public override void StopSyncWarning() { }

    public override void StartAutoSync() { }

    public override void ReadyToSink(bool isReady) { }

    public override void SaveAllUserDatas() { }

    public override void ResetAllProgress() { }
}
