namespace Spindrift.Modes;

/// <summary>The cards that can be perks: all of them, whether the player owns them or not. An id is a place in the collection.</summary>
public interface IDungeonPerkCatalog
{
    int Count { get; }

    string Name(int cardId);

    UpgradeOfferCardSlot Slot(int cardId);

    DungeonMapPerk CreatePerk(int cardId, int cardLevel);
}
