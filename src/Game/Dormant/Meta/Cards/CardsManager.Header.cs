using Spindrift.Dormant;

namespace Spindrift.Meta;

/// <summary>A record of the collection as a whole.</summary>
public sealed partial class CardsManager
{
    const string Collection = "cu_crd";

    Saved<DataCollectionHeader>? _dataCollectionHeader;

    public void LoadDataCollectionHeader() => _dataCollectionHeader = new(Collection, indented: true);

    /// <summary>Stores the record, but only if it was loaded, so that nothing is overwritten.</summary>
    public void SaveDataCollectionHeader() => _dataCollectionHeader?.Store(save: false);
}
