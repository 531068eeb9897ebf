using Spindrift.Gameplay;

namespace Spindrift.Tools;

public enum Purchases
{
    /// <summary>Buys whatever is cheaper.</summary>
    Sensible,
    Random,
    OnlyDamage,
    OnlyIncome,
}

/// <summary>The habits of a simulated player.</summary>
/// <param name="Name">The player's name in the tables.</param>
/// <param name="Card">The card that is taken first. Its upgrades have to compete with those of the others.</param>
/// <param name="UsesLobby">Whether keys, copies and coins are spent between runs.</param>
public sealed record Player(
    string Name, Purchases Purchases = Purchases.Sensible, bool ChoosesAtRandom = false, string? Card = null, bool UsesLobby = false)
{
    public static readonly Player Sensible = new("sensible"), Random = new("random", Purchases.Random, ChoosesAtRandom: true),
        OnlyDamage = new("only damage", Purchases.OnlyDamage), OnlyIncome = new("only income", Purchases.OnlyIncome),
        WithLobby = new("with lobby", UsesLobby: true);

    /// <summary>Presses at most one of the upgrade buttons.</summary>
    public void Buy(ControlButtonController upgrades, Random random)
    {
        BarLevelBoostsButton damage = upgrades.DamageButton, income = upgrades.IncomeButton;
        var wanted = Purchases switch
        {
            Purchases.OnlyDamage => damage,
            Purchases.OnlyIncome => income,
            Purchases.Random => random.Next(6) switch { 0 => damage, 1 => income, _ => null },
            _ => Price(income) < Price(damage) ? income : damage,
        };
        if (wanted?.m_button.CanPay == true) wanted.PressButton();
    }

    /// <summary>How much the player likes a card of an offer: new ones before upgrades, then by rarity.</summary>
    public double Likes(OfferCard card, Random random)
    {
        var mood = random.NextDouble();
        if (card.isNew && card.cardConfig.cardName == Card) return 100;
        return ChoosesAtRandom ? mood : mood + (card.isNew ? 10 : (int)card.rarity);
    }

    static float Price(BarLevelBoostsButton upgrade) =>
        upgrade.CurrentTotalLevel >= upgrade.MaxTotalLevel
            ? float.PositiveInfinity
            : upgrade.CostAtRunLevel(upgrade.CurrentTotalLevel - upgrade.UpgradeLevel);
}
