using System.Runtime.CompilerServices;
using Spindrift.Meta;

namespace Spindrift.Dormant;

/// <summary>A record of the collection as a whole.</summary>
public static class CardCollection
{
    const string Key = "cu_crd";

    static readonly ConditionalWeakTable<CardsManager, Saved<DataCollectionHeader>> s_headers = [];

    public static void LoadDataCollectionHeader(this CardsManager cards) => s_headers.AddOrUpdate(cards, new(Key, indented: true));

    /// <summary>Stores the record, but only if it was loaded, so that nothing is overwritten.</summary>
    public static void SaveDataCollectionHeader(this CardsManager cards)
    {
        if (s_headers.TryGetValue(cards, out var header)) header.Store(save: false);
    }
}
