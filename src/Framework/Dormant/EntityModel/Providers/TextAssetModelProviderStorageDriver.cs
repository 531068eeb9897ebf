namespace Spindrift.Dormant;

/// <summary>A text among the game's <see cref="Resources"/>. It answers inside the call.</summary>
public sealed class TextAssetModelProviderStorageDriver : AbstractModelProviderStorageDriver
{
    /// <summary>Its path there.</summary>
    public string geModelFile = "";

    public override void beginLoadData(object? arg) => OnDataLoaded(Resources.Load<string>(geModelFile));

    public override void beginSaveData(object data)
    {
        Log.Error("impossible write in TextAsset!");
        OnDataSaved(isSuccess: false);
    }
}
