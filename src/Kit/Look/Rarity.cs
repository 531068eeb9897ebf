using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>How rare a card is, shown by word, pips, crest and colour.</summary>
public sealed record Rarity(string Name, Color Text, Color Frame, Color Top, Color Bottom, int Pips, Crest Crest)
{
    public static readonly Rarity
        New = new("New", Color.Hex("#FFD900"), Color.White, Color.Hex("#1F5A6E"), Color.Hex("#0E3341"), 0, Crest.None),
        Common = new("Common", Color.Hex("#4DFF99"), Color.Hex("#4DFF99"), Color.Hex("#12584A"), Color.Hex("#0A2C33"), 1, Crest.None),
        Uncommon = new("Uncommon", Color.Hex("#0DA6FF"), Color.Hex("#0DA6FF"), Color.Hex("#12476F"), Color.Hex("#0A2A40"), 2, Crest.None),
        Rare = new("Rare", Color.Hex("#FF4DFF"), Color.Hex("#FF4DFF"), Color.Hex("#55226E"), Color.Hex("#1E1A3E"), 3, Crest.Diamond),
        Epic = new("Epic", Color.Hex("#FF5A5A"), Color.Hex("#FF2A2A"), Color.Hex("#6E2230"), Color.Hex("#2A1522"), 4, Crest.Horns),
        Legendary = new(
            "Legendary", Color.Hex("#FFE600"), Color.Hex("#FFC400"), Color.Hex("#6E4E0C"), Color.Hex("#2A2313"), 5, Crest.Crown);

    /// <summary>The background of a card, darker towards its bottom.</summary>
    public Paint Paint => new(Top, Bottom, 0.6f, Color.Mix(Bottom, Palette.Abyss2, 0.6f));
}

/// <summary>The ornament on the upper edge of a rare card.</summary>
public enum Crest
{
    None,
    Diamond,
    Horns,
    Crown,
}
