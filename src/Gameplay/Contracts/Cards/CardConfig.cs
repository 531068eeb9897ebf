using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>What a card is, whoever holds it.</summary>
public class CardConfig
{
    /// <summary>Also the index of its ability's template.</summary>
    public int cardID;

    public string cardName = "";
    public Sprite? cardSprite;
    public UpgradeOfferCardSlot cardSlot;

    /// <summary>Localised heading of the card's figures.</summary>
    public virtual string DisplayStatsHeader => "";
}

public enum UpgradeOfferCardSlot
{
    NONE = 0,
    BALL = 1,
    TRAIL = 2,
}
