using System.Globalization;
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
