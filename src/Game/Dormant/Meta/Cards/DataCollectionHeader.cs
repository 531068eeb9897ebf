namespace Spindrift.Dormant;

/// <summary>A list of cards as stored.</summary>
public sealed class DataCollectionHeader(int[] collection)
{
    public int[] collection = collection;

    public DataCollectionHeader() : this([]) { }

    public void SetCollectionObjectStatus(int[] collection) => this.collection = collection;
}
