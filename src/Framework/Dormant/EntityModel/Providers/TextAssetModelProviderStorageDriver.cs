namespace Spindrift.Dormant;

/// <summary>Reads a text from the game's <see cref="Resources"/>. It answers synchronously.</summary>
public sealed class TextAssetModelProviderStorageDriver : AbstractModelProviderStorageDriver
{
    /// <summary>Path of the text in the resources.</summary>
    public string geModelFile = "";

    public override void beginLoadData(object? arg) => OnDataLoaded(Resources.Load<string>(geModelFile));

    public override void beginSaveData(object data)
    {
        Log.Error("impossible write in TextAsset!");
        OnDataSaved(isSuccess: false);
    }
}
