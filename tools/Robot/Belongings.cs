using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Tools;

/// <summary>What the player of the running game owns at one moment, as amounts by name.</summary>
public sealed class Belongings
{
    readonly Dictionary<string, long> _amounts = [];

    public Belongings()
    {
        foreach (var resource in Resolver.Need<BaseResourcesController>().Resources)
            _amounts[resource.Name] = resource.ResourceUserData?.Value ?? 0;
        foreach (var product in Products.All.Where(static product => ProductGrant.Bought(product.Name))) _amounts[product.Name] = 1;
        _amounts["runs"] = Resolver.Need<IGlobalVariables>().GetCampaignRunsCount();
        if (Resolver.Find<WorkshopProgress>() is { } workshop)
            (_amounts["workshop levels"], _amounts["workshop prizes"]) = (workshop.TotalLevel, workshop.PrizesReached);
        for (var i = 0; i < CardsManager.Instance?.configCards.Length; i++)
        {
            var card = CardsManager.Instance.Standing(i);
            (_amounts[$"level of card {i}"], _amounts[$"copies of card {i}"]) = (card.Level, card.Copies);
        }
    }

    /// <summary>Whether the amounts were taken during a run, which stores its coins only when a ring breaks.</summary>
    bool IsInRun { get; } = Game.Current.Scenes.Active == Level.InGameContext.Name;

    /// <summary>Describes a balance below 0; null when there is none.</summary>
    public string? Debt => _amounts.Where(static has => has.Value < 0).Select(static has => $"{has.Key} is {has.Value}").FirstOrDefault();

    /// <summary>
    /// Names something of which there is less now than at each of the given moments; null when nothing is lost. Lives do not count: the
    /// gold ticket lends some until its season ends.
    /// </summary>
    public string? Loss(IReadOnlyCollection<Belongings> before) =>
        (from name in before.SelectMany(static then => then._amounts.Keys).Distinct()
         let least = before.Min(then => then._amounts.GetValueOrDefault(name))
         let now = _amounts.GetValueOrDefault(name)
         where now < least && name != "life" && !(name == Currency.Coins && before.Any(static then => then.IsInRun))
         select $"{name} was {least} and is {now}").FirstOrDefault();
}
