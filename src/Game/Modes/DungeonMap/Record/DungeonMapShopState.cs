namespace Spindrift.Modes;

/// <summary>The stored state of the shop after a stage.</summary>
public sealed class DungeonMapShopState
{
    public bool open;

    /// <summary>The row of the stage just cleared.</summary>
    public int row;
    public List<DungeonMapOffer> offers = [];
    public int refreshes, purchases;

    /// <summary>Mana given for an ad in this shop; 0 if none is offered.</summary>
    public int adMana;
    public bool adUsed;
    public int manaOnOpen;
}

public sealed class DungeonMapOffer
{
    public int cardId;
    public string cardName = "";

    /// <summary>Whether this upgrades a perk of the run; otherwise it is a new one.</summary>
    public bool upgrade;
    public int rarity;

    /// <summary>Which parameters an upgrade raises, and by how many steps.</summary>
    public bool upgradeIsBase = true;
    public int[] upgradeIndices = [];
    public float upgradeValue = 1;
    public int price;
    public bool bought;
}
