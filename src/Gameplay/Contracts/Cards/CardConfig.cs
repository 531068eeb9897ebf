using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Describes a card, the same for all players. Its texts come from the texts of the game; those here replace missing ones.
/// </summary>
public sealed class CardConfig
{
    /// <summary>The card's id, which is also the index of its ability's template.</summary>
    public int cardID;

    /// <summary>Copies that a player has when none are stored.</summary>
    public int cardDefaultCount;

    /// <summary>Part of the keys for the card's copies, level and texts.</summary>
    public string cardName = "";

    public string cardDescription = "", cardStatsHeader = "";
    public Sprite? cardSprite;
    public UpgradeOfferCardSlot cardSlot;

    /// <summary>The number of campaign runs from which on chests can hold the card.</summary>
    public int unlockLevel;

    public CardParameter baseParam1 = new(), baseParam2 = new(), baseParam3 = new();

    /// <summary>Special parameters. Each counts only from a certain level of the card on.</summary>
    public CardParameter specParam1 = new(), specParam2 = new(), specParam3 = new();

    public string DisplayName => Text("", cardName);

    public string DisplayDescription => Text("desc", cardDescription);

    /// <summary>The heading above the card's figures.</summary>
    public string DisplayStatsHeader => Text("stats", cardStatsHeader);

    /// <summary>The kind of card: "BALL", "TRAIL" or "BOOST".</summary>
    public string Category => cardSlot switch
    {
        UpgradeOfferCardSlot.BALL => "BALL",
        UpgradeOfferCardSlot.TRAIL => "TRAIL",
        _ => "BOOST",
    };

    /// <param name="index">The parameter's index, from 0.</param>
    public CardParameter Param(bool isBase, int index) => index switch
    {
        1 => isBase ? baseParam2 : specParam2,
        2 => isBase ? baseParam3 : specParam3,
        _ => isBase ? baseParam1 : specParam1,
    };

    public string ParamName(bool isBase, int index) => Text(Field(isBase, index), Param(isBase, index).name);

    public string ParamDescription(bool isBase, int index) => Text(Field(isBase, index) + "_desc", Param(isBase, index).description);

    string Text(string field, string otherwise) => ContentText.Get(ContentText.CardKey(cardName, field), otherwise);

    static string Field(bool isBase, int index) => $"{(isBase ? "base" : "spec")}{index + 1}";
}

public enum UpgradeOfferCardSlot
{
    /// <summary>A boost, which takes no place on the ball.</summary>
    NONE = 0,
    BALL = 1,
    TRAIL = 2,
}
