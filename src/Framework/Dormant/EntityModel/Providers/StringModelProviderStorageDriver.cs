namespace Spindrift.Dormant;

/// <summary>A fixed text. It answers inside the call.</summary>
public sealed class StringModelProviderStorageDriver(string text = "") : AbstractModelProviderStorageDriver
{
    public override void beginLoadData(object? arg) => OnDataLoaded(text);

    public override void beginSaveData(object data) => throw new NotSupportedException("A fixed text cannot be written");
}
