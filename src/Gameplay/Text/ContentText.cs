/*
 * Looks up texts through Loc under keys built from names by Slug, so renaming a card or skin
 * changes its key; the name itself is the fallback.
 */
using System.Text;

namespace Spindrift.Gameplay;

/// <summary>Texts of cards and skins, with keys made from their names.</summary>
public static class ContentText
{
    /// <summary>Converts a name to a part of a key: "Chain Lightning" becomes "chain_lightning".</summary>
    public static string Slug(string text)
    {
        var slug = new StringBuilder(text.Length);
        foreach (var c in text.ToLowerInvariant())
        {
            // A run of other characters, accented letters included, gives one underscore, and none
            // at the start: "Été 2" becomes "t_2".
            if (c is (>= 'a' and <= 'z') or (>= '0' and <= '9')) slug.Append(c);
            else if (slug.Length > 0 && slug[^1] != '_') slug.Append('_');
        }
        return slug.ToString().TrimEnd('_');
    }

    public static string CardKey(string cardName, string field) => "card_" + Slug(cardName) + (field == "" ? "" : "_" + field);

    /// <summary>
    /// Loc returns the key itself without a language service, so that counts as no text.
    /// </summary>
    public static bool Has(string key) => Loc.Get(key) != key;

    public static string Get(string key, string fallback) => Loc.Get(key) is var text && text != "" && text != key ? text : fallback;

    public static string CardName(string cardName) => Get(CardKey(cardName, ""), cardName);

    public static string SkinName(string skinName) => Get("skin_" + Slug(skinName), skinName);

    /// <summary>
    /// Other types don't tell cards from skins, so a name without a card text is looked up as a
    /// skin.
    /// </summary>
    public static string PrizeName(string name, PrizeType type) => type switch
    {
        PrizeType.GEM => Get("gems", name),
        PrizeType.COINS => Get("coins", name),
        _ => Has(CardKey(name, "")) ? CardName(name) : SkinName(name),
    };
}
