using Spindrift.Gameplay;
using Spindrift.Meta;

namespace Spindrift.Tools;

/// <summary>What a player does between two runs, by the game's own rules and without its screens: all is spent at once.</summary>
public sealed class Errands
{
    /// <summary>Seconds that a player takes for the way through results and lobby, and for each purchase or chest on it.</summary>
    const float Way = 11, Chest = 3, CardLevel = 2, WorkshopLevel = 1, Prize = 3;

    public float Seconds { get; private set; }

    public int CardLevels { get; private set; }

    public Ledger Income { get; set; } = new();

    static WorkshopProgress Workshop => Resolver.Need<WorkshopProgress>();

    /// <summary>Opens chests, the most expensive ones first, which give most for a key. Call it before the run is counted.</summary>
    public void OpenChests()
    {
        var haul = Resolver.Need<ChestHaul>();
        foreach (var chest in haul.Draw().OrderBy(static chest => !chest.IsFree).ThenByDescending(static chest => chest.Cost))
            if (haul.Open(chest) != null) Seconds += Chest;
        Income.Book(Source.Chests, haul.Pay);
    }

    public void VisitLobby()
    {
        Seconds += Way;
        LevelCardsUp();
        if (Workshop.IsOpen) VisitWorkshop();
    }

    void LevelCardsUp()
    {
        var cards = CardsManager.Instance!;
        for (var i = 0; i < cards.configCards.Length; i++)
        {
            while (HasCopies(i))
            {
                cards.UpgradeCard(i);
                CardLevels++;
                Seconds += CardLevel;
            }
        }

        bool HasCopies(int card)
        {
            cards.GetCardInformation(card, out _, out _, out var copies, out var needed, out _, out _);
            return copies >= needed;
        }
    }

    /// <summary>Buys workshop upgrades, the cheaper one first.</summary>
    void VisitWorkshop()
    {
        UpgradeDescription[] upgrades = [RunUpgrades.WorkshopDamage, RunUpgrades.WorkshopIncome];
        while (upgrades.OrderBy(Workshop.Cost).Any(Workshop.Buy))
        {
            Seconds += WorkshopLevel;
            for (; Workshop.IsPrizeDue; Seconds += Prize) Income.Book(Source.Workshop, static () => Workshop.Claim());
        }
    }
}
