using Spindrift.App;
using Spindrift.LiveOps;
using Spindrift.Lobby;

namespace Spindrift.Tests;

/// <summary>The lobby of a player who is far enough for events. The clock of a test begins on the first day of a cycle.</summary>
static class Season
{
    public static BattlePassEvent Pass => Resolver.Need<BattlePassEvent>();

    public static SinglePlayerEventManager Manager => Resolver.Need<SinglePlayerEventManager>();

    public static Popup? Top => PopupManager.Instance!.ActivePopup;

    /// <summary>Files of a player at a level, who has not seen a lobby since.</summary>
    public static MemoryStorage Player(int level = 4)
    {
        var files = new MemoryStorage();
        using var first = new TestShop(files);
        foreach (var won in Resolver.Need<SimpleLevelManager>().Levels.Take(level - 1)) won.Complete();
        Saving.Now();
        return files;
    }

    /// <summary>Without the features whose popups and gifts would come in between.</summary>
    public static TestShop Open(
        IStorage? files = null, Kills? kills = null, Action<TestGame, SpindriftApp>? prepare = null, string with = "BattlePassFeature")
    {
        var others = FeatureList.Optional()
            .Select(static feature => feature.GetType().Name)
            .Except(["EventsFeature", with, "LobbyIconsFeature", "InLevelFeature", "AdsFeature"]).ToHashSet();
        var features = FeatureList.All().Where(feature => !others.Contains(feature.GetType().Name));
        var shop = new TestShop(files, kills, prepare, scene: LobbyContext.Name, features: features);
        Uninvited.Welcome();
        shop.Until(static () => Manager.TriedActivateEvents);
        return shop;
    }

    /// <summary>Starts the game once, for something that is then saved. Returns the names of the events' popups that came before.</summary>
    public static List<string> Launch(IStorage files, Action act)
    {
        using var shop = Open(files);
        var seen = shop.ClosePopups();
        act();
        Saving.Now();
        return seen;
    }

    /// <summary>Closes every popup that comes, until the lobby has been calm for a while. Returns the names of those of events.</summary>
    public static List<string> ClosePopups(this TestShop shop)
    {
        List<string> seen = [];
        Popup? last = null;
        var calm = 0;
        shop.Until(() =>
        {
            if (Top is { CurrentPopupState: Popup.PopupState.Resumed, CanBeClosed: true } popup && popup != last)
            {
                if (popup is SinglePlayerEventBasePopup or SinglePlayerEventRewardPopup or SkyRaceLateRewardPopup) seen.Add(popup.Name);
                (last = popup).onCloseButton();
            }
            calm = Resolver.Need<LobbyIdleScenario>().IsCalm ? calm + 1 : 0;
            return calm > 70;       // a timer looks at the clock once a second
        });
        return seen;
    }

    public static T AwaitPopup<T>(this TestShop shop) where T : Popup
    {
        shop.Until(static () => Top is T { CanBeClosed: true, CurrentPopupState: Popup.PopupState.Resumed });
        shop.Play(0.4f);
        return (T)Top!;
    }

    public static void Wind(double days) => DateTimeProvider.Now = DateTimeProvider.Now.AddDays(days);

    public static void Win(int times)
    {
        for (var i = 0; i < times; i++) Pass.InGameWin();
    }

    public static GameParametersCollection Block(string json) => new(JSON.Parse(json));
}
