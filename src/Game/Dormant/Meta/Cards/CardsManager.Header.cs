using Spindrift.Dormant;

namespace Spindrift.Meta;

/// <summary>A record about the collection as a whole.</summary>
public sealed partial class CardsManager
{
    const string Collection = "cu_crd";

    Saved<DataCollectionHeader>? _dataCollectionHeader;

    public void LoadDataCollectionHeader() => _dataCollectionHeader = new(Collection, indented: true);

    /// <summary>What was not loaded is not written over.</summary>
    public void SaveDataCollectionHeader() => _dataCollectionHeader?.Store(save: false);
}
