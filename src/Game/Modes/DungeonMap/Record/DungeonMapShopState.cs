namespace Spindrift.Modes;

/// <summary>The shop after a stage, as it is stored.</summary>
public sealed class DungeonMapShopState
{
    public bool open;

    /// <summary>Of the node that was just cleared.</summary>
    public int row;
    public List<DungeonMapOffer> offers = [];
    public int refreshes, purchases;

    /// <summary>What an ad pays here; 0 when none is offered.</summary>
    public int adMana;
    public bool adUsed;
    public int manaOnOpen;
}

public sealed class DungeonMapOffer
{
    public int cardId;
    public string cardName = "";

    /// <summary>Of a perk that the run has; otherwise it is a new one.</summary>
    public bool upgrade;
    public int rarity;

    /// <summary>Which parameters an upgrade raises, and by how many steps.</summary>
    public bool upgradeIsBase = true;
    public int[] upgradeIndices = [];
    public float upgradeValue = 1;
    public int price;
    public bool bought;
}
