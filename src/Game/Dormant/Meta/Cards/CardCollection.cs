using Spindrift.Meta;

namespace Spindrift.Dormant;

/// <summary>A record of the collection as a whole.</summary>
public static class CardCollection
{
    const string Collection = "cu_crd";

    sealed class Shared
    {
        public Saved<DataCollectionHeader>? Header;
    }

    extension(CardsManager)
    {
        public static void LoadDataCollectionHeader() => Game.Shared<Shared>().Header = new(Collection, indented: true);

        /// <summary>Stores the record, but only if it was loaded, so that nothing is overwritten.</summary>
        public static void SaveDataCollectionHeader() => Game.Shared<Shared>().Header?.Store(save: false);
    }
}
