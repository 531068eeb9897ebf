/*
 * Registers the host rewards' windows and services and furnishes the lobby with their icons,
 * tutorials and steps. Install creates the services, which must exist before AddTo asks for them
 * and before Furnish builds the icons. Declare and the popup factories both get their links from
 * LinkOf, so a window is listed under the link by which it is opened. Gallery shows the four
 * windows without going through the support check.
 */
using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>Provides rewards of a platform that hosts the game. Without a host, nothing is added to the lobby.</summary>
public sealed class HostRewardsFeature : Feature
{
    const int IconOrder = 90;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("host-revisit", static () => Showing(new RevisitFromProfilePopupFactory(), static popups => popups.ShowIntro)),
        ("host-revisit-reward", static () => Showing(new RevisitFromProfilePopupFactory(), static popups => popups.ShowReward)),
        ("host-shortcut", static () => Showing(new HomeScreenShortcutPopupFactory(), static popups => popups.ShowIntro)),
        ("host-shortcut-reward", static () => Showing(new HomeScreenShortcutPopupFactory(), static popups => popups.ShowReward)),
    ];

    public override void Declare(Scenes scenes)
    {
        List<RevisitFromProfileScreen>();
        List<RevisitFromProfileRewardScreen>();
        List<HomeScreenShortcutScreen>();
        List<HomeScreenRewardScreen>();

        static void List<T>() where T : UIDisplayWindow, new() => WindowsList.Add<T>(LinkOf<T>());
    }

    public override void Install()
    {
        Services.Add(new HomeScreenShortcut(Resolver.Need<IPrefs>()));
        Services.Add(new RevisitFromProfile(Resolver.Need<IPrefs>()));
    }

    public override void AddTo(LobbyLayers lobby)
    {
        // One supported reward is enough to furnish both. The icon of the other hides itself when
        // it is enabled.
        if (Resolver.Need<RevisitFromProfile>().IsSupported || Resolver.Need<HomeScreenShortcut>().IsSupported) Furnish(lobby);
    }

    /// <summary>
    /// The link is made from the class name, so renaming a screen class also changes the asset name
    /// it asks for.
    /// </summary>
    internal static PathAndBundleNamePair LinkOf<T>() => Bundled.Link(Bundled.Lobby, typeof(T).Name);

    public static void Furnish(LobbyLayers lobby)
    {
        // The new() creates the popup factory. The tutorial and the reward step must get this same
        // icon, since they use its service, its popups and its place in the lobby.
        var revisit = new RevisitFromProfileIcon(new());
        Add(revisit, new RevisitFromProfileTutorial(revisit), new RevisitFromProfileRewardScenario(revisit));
        // The tutorial step is added after the reward step of the same icon. It takes no icon,
        // because it finds its tutorial by type.
        lobby.AddStep(new RevisitFromProfileTutorialScenario());
        var shortcut = new HomeScreenShortcutIcon(new());
        Add(shortcut, new HomeScreenShortcutTutorial(shortcut), new HomeScreenRewardScenario(shortcut));
        lobby.AddStep(new HomeScreenShortcutTutorialScenario());

        void Add(HostRewardIcon icon, HostRewardTutorial tutorial, HostRewardScenario reward)
        {
            // The cast holds only while the classes behind IHostRewardPopups are components;
            // another kind of implementation would throw here.
            lobby.Windows.Add((Component)icon.Popups);
            lobby.AddSideButton(LobbySide.Right, IconOrder, icon.Button, icon.GetType().Name).Key(icon.CaptionKey).With(icon);
            lobby.Flow.Add(tutorial);
            lobby.AddStep(reward);
        }
    }

    /// <summary>
    /// The selector returns the method that opens a window, not its result. That method is called
    /// with no callback after a delay of 0.1.
    /// </summary>
    static SceneObject Showing(IHostRewardPopups popups, Func<IHostRewardPopups, Action<Action?>> window) =>
        LobbyContext.Build().With((Component)popups).With(GalleryStage.Does(() => window(popups)(null), after: 0.1f));
}
