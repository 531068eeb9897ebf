using static Spindrift.Lobby.LobbyIconContainerManager;

namespace Spindrift.Lobby;

/// <summary>Gallery: nine buttons with timers. A press uses up a badge, the gift runs out, and the big button brings it back.</summary>
static class LobbyIconsScene
{
    const int Minute = 60, Hour = 3600, Day = 86400;

    internal static SceneObject Build()
    {
        SceneObject left = Side(-10), right = Side(890);
        var stage = GalleryStage.Showing(
            Fonts.Display(124).Lifted().Says("Icons").At(140, 140, 800, 140), left, right,
            new PushButton("Another gift", Gift) { TextSize = 56 }.At(270, 1500, 540, 150));
        return GalleryStage.Opening(stage.With(LobbyIconsFeature.Furnish(left, right)), Fill);
    }

    static SceneObject Side(float x) => new Column { Pack = Pack.Start }.At(x, 300, 200, 1100);

    static void Fill()
    {
        Add("League", Icons.Trophy, 2 * Day + 14 * Hour + 30 * Minute, 0, Panel.left);
        Add("Quests", Icons.Quests, 9 * Hour + 41 * Minute, 2, Panel.left);
        Add("Chests", Icons.ChestRare, 47 * Minute, 1, Panel.left);
        Add("Race", Icons.Race, 23 * Hour, 0, Panel.left);
        Add("VIP", Icons.Vip, 29 * Day + 5 * Hour, 1);
        Add("Pass", Icons.Pass, 5 * Day + 4 * Hour, 12);
        Add("Offer", Icons.Offer, Hour + 12 * Minute, 0);
        Gift();
        Add("No ads", Icons.NoAds, 3 * Day + 8 * Hour, 0);
    }

    static void Gift()
    {
        Resolver.Need<LobbyIconContainerManager>().RemoveIcon("Gift")?.Object.Destroy();
        Add("Gift", Icons.Gift, 12, 1);
    }

    static void Add(string name, string picture, int seconds, int waiting, Panel side = Panel.any)
    {
        var timer = new NotScriptletTimer();
        timer.BeginCount(seconds);
        BaseLobbyIcon? icon = null;
        icon = LobbyIcons.Add(name, picture, name, Pressed, timer, () => waiting, side);

        void Pressed()
        {
            waiting--;
            icon!.Animate("ShowAnim");
        }
    }
}
