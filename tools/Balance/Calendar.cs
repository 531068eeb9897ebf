using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Meta;

namespace Spindrift.Tools;

/// <summary>The days of a sensible player who comes three times a day for ten minutes, and neither watches ads nor pays.</summary>
public static class Calendar
{
    const int Visits = 3, SecondsOfVisit = 600;

    public static List<Day> Play(int days, int seed)
    {
        using var career = new Career(Player.WithLobby, seed);
        return [.. Enumerable.Range(1, days).Select(number => PlayDay(career, number))];
    }

    internal static Day PlayDay(Career career, int number)
    {
        var (errands, workshop, variables) = (career.Errands!, Resolver.Need<WorkshopProgress>(), Resolver.Need<IGlobalVariables>());
        var (chestCoins, bought) = (errands.ChestCoins, errands.CardLevels + workshop.TotalLevel);
        var runs = new List<RunRecord>();
        for (var visit = 0; visit < Visits; visit++)
        {
            for (var end = Played() + SecondsOfVisit; Played() < end;)
                runs.Add(career.Play() ?? throw new TimeoutException($"A run of day {number} has no end"));
        }
        var cards = CardsManager.Instance!;
        return new Day
        {
            Number = number, Runs = runs, ChestCoins = errands.ChestCoins - chestCoins,
            Bought = errands.CardLevels + workshop.TotalLevel - bought,
            WorkshopLevels = workshop.TotalLevel, Prizes = workshop.PrizesReached, Rank = workshop.Rank,
            IsCapped = workshop.IsLimited(RunUpgrades.WorkshopDamage) && workshop.IsLimited(RunUpgrades.WorkshopIncome),
            CardLevels = errands.CardLevels, Cards = Enumerable.Range(0, cards.configCards.Length).Count(cards.CardOpened),
            Coins = variables.GetCurrency(Currency.Coins), Gems = variables.GetCurrency(Currency.Gems),
        };

        float Played() => errands.Seconds + runs.Sum(static run => run.Seconds);
    }
}
