using Spindrift.AdOffers;
using Spindrift.LiveOps;
using Spindrift.Offers;

namespace Spindrift.Gallery;

/// <summary>The lobby on a busy weekend, whatever the date: with a season, a race, two offers and ad buttons.</summary>
static class FullLobbyScene
{
    internal static SceneObject Build()
    {
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", "LVL6", 120, save: false);
        variables.SetCurrency(Currency.Keys, 24);
        return AdOfferScenes.AfterBreak(static () =>
        {
            Resolver.Need<BattlePassEvent>().Activate(DateTimeProvider.Now.AddHours(124));
            if (Resolver.Need<BaseSkyRaceController>().skyRaceEvent is { IsActive: false } race)
                race.Activate(DateTimeProvider.Now.AddHours(23));
            TimedOfferScenes.ShowButtons();
            AdOfferScenes.PlaceIcons();
        });
    }
}
