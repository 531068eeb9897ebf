using System.Globalization;
using Spindrift.Ads;
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

public sealed class CardsScreenDailyQuestGoHandler : IDailyQuestGoHandler
{
    public void GoToQuest(string templateId)
    {
        Resolver.Find<IOpenPopupsRegistry>()?.CloseAll();
        BarController.Instance?.OpenCardsScreen();
    }
}

public sealed class ShopDailyQuestGoHandler : IDailyQuestGoHandler
{
    public void GoToQuest(string templateId)
    {
        Resolver.Find<IOpenPopupsRegistry>()?.CloseAll();
        BarController.Instance?.OpenStoreDaily();
    }
}

/// <summary>Leads to where a video is ready: to the free pickup, to the store's other free offers, or else into a run.</summary>
public sealed class VideoDailyQuestGoHandler : IDailyQuestGoHandler
{
    public void GoToQuest(string templateId)
    {
        if (Resolver.Find<IDailyPickupAvailability>() is { IsAvailable: true } && IsReady(DailyPickupView.AdPlacement))
        {
            new ShopDailyQuestGoHandler().GoToQuest(templateId);
        }
        else if (IsReady(AdPlacements.StoreGems) || IsReady(AdPlacements.StoreChest))
        {
            Resolver.Find<IOpenPopupsRegistry>()?.CloseAll();
            BarController.Instance?.OpenStoreSpecials();
        }
        else
        {
            new LastLevelDailyQuestGoHandler().GoToQuest(templateId);
        }

        static bool IsReady(string placement) => RewardedManager.Instance?.HasReadyAds(placement, null) == true;
    }
}

public sealed class LoginCalendarDailyQuestGoHandler : IDailyQuestGoHandler
{
    public void GoToQuest(string templateId)
    {
        Resolver.Find<IOpenPopupsRegistry>()?.CloseAll();
        DailyQuestsPopupFactory.Current?.ShowRewards();
    }
}

/// <summary>Starts the player's current campaign level.</summary>
public sealed class LastLevelDailyQuestGoHandler : IDailyQuestGoHandler
{
    public void GoToQuest(string templateId)
    {
        if (Resolver.Find<IScenesLoaderController>() is not { IsLevelLoading: false }) return;
        if (Resolver.Find<AbstractGEManager>()?.getLevelManager() is not SimpleLevelManager levels) return;
        var index = levels.GetUserLevel() - 1;
        if (index < 0) return;
        Resolver.Find<IOpenPopupsRegistry>()?.CloseAll();
        Resolver.Find<IInGameEntry>()?.EnterInGame(index.ToString(CultureInfo.InvariantCulture));
    }
}
