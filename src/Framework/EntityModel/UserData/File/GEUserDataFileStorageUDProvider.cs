/*
 * Forwards its work to one file storage and holds no other state, so providers made from the same
 * storage share its document and unsaved changes.
 */
namespace Spindrift.Framework;

/// <summary>Loads and saves player data in the player's file.</summary>
public sealed class GEUserDataFileStorageUDProvider(GEUserDataFileStorage fileStorage) : AbstractModelProvider, IUserDataKeeper
{
    public override List<Type> SupportedTypes => [.. fileStorage.KnownTypes];

    IReadOnlyCollection<GEUserData> IUserDataKeeper.Changed => fileStorage.Changed;

    void IUserDataKeeper.Keep(GEUserData data) => fileStorage.Keep(data);

    /// <summary>
    /// Calls FinishLoad before returning if the file has already been read.
    /// </summary>
    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) =>
        fileStorage.Load(loadingRequest.modelTypesAndFilters, FinishLoad);

    /// <summary>
    /// A failed write ends the request with false; the later retry does not call FinishSave again.
    /// </summary>
    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) =>
        fileStorage.Save(savingRequest.models, FinishSave);
}
