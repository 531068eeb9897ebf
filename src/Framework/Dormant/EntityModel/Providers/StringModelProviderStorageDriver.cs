/*
 * Hands the constructor's text to OnDataLoaded before beginLoadData returns, so whoever waits for
 * the data must be ready before that call.
 */
namespace Spindrift.Dormant;

/// <summary>Returns a fixed text, synchronously.</summary>
public sealed class StringModelProviderStorageDriver(string text = "") : AbstractModelProviderStorageDriver
{
    public override void beginLoadData(object? arg) => OnDataLoaded(text);

    public override void beginSaveData(object data) => throw new NotSupportedException("A fixed text cannot be written");
}
