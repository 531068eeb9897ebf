namespace Spindrift.Modes;

/// <summary>All cards that can be perks, whether or not the player owns them. An id is an index in the collection.</summary>
public interface IDungeonPerkCatalog
{
    int Count { get; }

    string Name(int cardId);

    UpgradeOfferCardSlot Slot(int cardId);

    /// <summary>The indices of the perk's basic or special parameters that an upgrade would still change.</summary>
    int[] Improvable(DungeonMapPerk perk, bool isBase);

    DungeonMapPerk CreatePerk(int cardId, int cardLevel);
}
