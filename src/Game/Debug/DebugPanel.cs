/*
 * Assembles the debug panel in code: one provider per tool, a manager that holds the providers,
 * and a view that holds the row of tabs. A provider carries its category, its scenes and a
 * function that builds the tool, so Build itself creates no tools. The view gets its tabs from
 * Tab, which equips each with Wrapper as the frame for a tool and with a scrolling column for the
 * content. Card makes the plain frame, and Wrapper adds the buttons for detaching and resizing.
 */
namespace Spindrift.DebugTools;

/// <summary>Builds the panel and lists the tools of each tab. To add a tool, add a line here.</summary>
static class DebugPanel
{
    /// <summary>Canvas order: above the game and its popups, below the curtain between scenes.</summary>
    public const int Order = 85;

    /// <summary>
    /// Providers carry these names as their category, and DebugToolsFeature passes them to AddTab,
    /// so both sides have to use the same constants.
    /// </summary>
    public const string Levels = "Levels", Economy = "Economy", Features = "Features";
    public const string Clock = "Time", Config = "Config", Diagnostics = "QA";

    /// <summary>
    /// Width of the row of tabs and of a card. The sheet adds 28 on each side: 28 + 984 + 28 =
    /// 1040.
    /// </summary>
    const float Width = 984;

    /// <param name="lobby">Name of a scene to treat as the lobby; null for the lobby itself.</param>
    public static SceneObject Build(string? lobby = null)
    {
        // The scenes a tool can be listed for. The gallery passes its own scene name, such as
        // debug-levels, which then takes the lobby's place in home and both.
        string[] home = [lobby ?? NameOf(SceneType.Lobby)], run = [NameOf(SceneType.InGame)], both = [.. home, .. run];
        BaseDebugToolProvider[] providers =
        [
            Tool<LevelWinner>(Levels, "Win the run", run),
            Tool<LevelPasser>(Levels, "Complete levels", both),
            Tool<LevelStarter>(Levels, "Start a level", home),
            Tool<RunsAdder>(Levels, "Runs and modes", both),
            Tool<ResourcesGiverSOF1>(Economy, "Run cash", run),
            Tool<ResourcesGiver>(Economy, "Resources", both),
            Tool<DebugToolsExperience>(Economy, "Experience", both),
            Tool<LobbyInventoryCardDebugTool>(Economy, "Cards", home),
            Tool<ProductBuyerDebugTool>(Economy, "Products", both),
            Tool<DebugToolSpecialOfferResetter>(Economy, "Special offers", home),
            Tool<DailyQuestDebugTool>(Features, "Daily quests", both),
            Tool<InfiniteRankDebugTool>(Features, "Place in Infinite", home),
            Tool<LeaderboardRpDebugTool>(Features, "League points", home),
            Tool<LeaderboardBackendDebugTool>(Features, "League backend", both),
            Tool<PushesDebugTool>(Features, "Notifications", both),
            Tool<RatingPopupDebugTool>(Features, "Rating window", home),
            Tool<DebugToolDateTimeChanger>(Clock, "Clock", both),
            Tool<DebugToolTimeScaleChanger>(Clock, "Time scale", both),
            Tool<DebugToolFGChanger>(Config, "Focus group", both),
            Tool<DebugToolRemoteConfig>(Config, "Remote config", both),
            Tool(Config, "Bundle quality", both, ForceVariantButton.All),
            Tool<DebugToolParametersJson>(Config, "Parameters", both),
            Tool<DebugToolShowFPS>(Diagnostics, "FPS", both),
            Tool<DebugToolCurrentSounds>(Diagnostics, "Sounds", both),
            Tool<AdsFlagsDebugTool>(Diagnostics, "Ad flags", both),
            Tool<DebugToolAds>(Diagnostics, "Ads", both),
            Tool<DebugToolBuildInfo>(Diagnostics, "Build", both),
            Tool<DebugToolDeviceId>(Diagnostics, "Device ID", both),
            Tool<DebugToolFirebaseInstallToken>(Diagnostics, "Installation token", both),
            Tool<DebugToolSafeAreaViewer>(Diagnostics, "Safe area", both),
            Tool<DebugToolSwitchSceneContext>(Diagnostics, "Scene context", both),
            Tool<DebugToolGoToDownloading>(Diagnostics, "Download screen", home),
            Tool<DebugToolCrashReporter>(Diagnostics, "Crash reports", both),
        ];
        var tabs = new Row { Spacing = 10 }.At(28, 132, Width, 84);
        // Made before the view, because the tab template captures it as the parent of every tab's
        // content.
        var pages = new SceneObject("Pages", Box.Fill(28, 240, 28, 36));
        var view = new DebugToolsView { tabParent = tabs, toolTabTemplate = () => Tab(pages) };
        var manager = new DebugToolsManager { debugToolsView = view, debugToolsProviders = providers };

        // Leaves the counters at the top visible.
        var sheet = new PanelFace { TakesTouches = true }.At(20, 136, Width + 56, 1764,
            Fonts.Display(72, Palette.White).Lifted().Says("Debug tools").At(260, 20, 520, 96),      // leaves room for the SDK's button
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = manager.Hide }.At(924, 24, 88, 88).Named("Close"),
            tabs, pages);
        // Each provider sits on an object of its own beside the manager. The view spans the canvas
        // and carries the sheet.
        return new SceneObject(nameof(DebugPanel), Box.Fill())
        {
            new Canvas { Order = Order }, manager, providers.Select(static provider => new SceneObject("Provider") { provider }),
            view.In(Box.Of(Screen.CanvasWidth, Screen.CanvasHeight), sheet),
        };
    }

    /// <summary>A card whose height fits the lines that are added to it.</summary>
    public static SceneObject Card(string title) =>
        new TileFace { Paint = new(Palette.Abyss2, Palette.Abyss2), Radius = 26, Foot = 0, TakesTouches = true }
            .In(new Box { SizeDelta = new(Width, 0), FitsHeight = true }, new SceneObject("Title", Box.Across(56))
            {
                Fonts.Action(36, Palette.SaffronHi).Says(title, TextAlign.Left).In(Box.Fill(right: 260)),
            })
            .Named(title).With(new Column { Padding = new Insets(24, 14, 24, 22), Spacing = 12 });

    /// <summary>A card that can be detached to float over the game.</summary>
    static SceneObject Wrapper(string title)
    {
        PushButton detach = Small(Icons.Up), restore = Small(Icons.Close), larger = Small(Icons.Plus), smaller = Small();
        smaller.Text = "-";
        var card = Card(title);
        // Has to exist before the size buttons get their actions, which are its methods. It is
        // attached to the detach button below, while the card is what it detaches.
        var window = new DebugDetachedRectTransformV1
        {
            objectToDetach = card, destroySelfButton = restore, incSize = larger, decSize = smaller,
        };
        (larger.Clicked, smaller.Clicked) = (window.ButtontransformInc, window.ButtontransformDec);
        // Relies on Card naming its header "Title". If that name changes, Find has no header to
        // return.
        card.Find("Title")!.Add([
            At(detach, 0, "Detach").With(window), At(restore, 0, "Restore"), At(larger, 1, "Larger"), At(smaller, 2, "Smaller"),
        ]);
        return card;

        static PushButton Small(string icon = "") =>
            new() { Tones = Tones.Neutral, Icon = icon, IconSize = 32, TextSize = 40, Lip = 4, Radius = 16 };

        // Places count leftwards from the right edge: 0 is at -36, 1 at -120 and 2 at -204. The
        // step of 84 leaves a gap of 12 between buttons 72 wide.
        static SceneObject At(PushButton button, int place, string name) =>
            button.In(Box.On(1, 0.5f, 72, 56, x: -36 - 84 * place)).Named(name);
    }

    /// <summary>
    /// The scene must be known to ScenesContainer, otherwise its description is null and reading
    /// the name throws.
    /// </summary>
    static string NameOf(SceneType type) => ScenesContainer.Instance.GetSceneDescription(type)!.Name;

    /// <summary>
    /// Each call of the blueprint creates a new T, so two builds never share a component.
    /// </summary>
    static BaseDebugToolProvider Tool<T>(string category, string title, string[] scenes) where T : BaseDebugComponent, new() =>
        Tool(category, title, scenes, static () => new T().Build());

    /// <summary>
    /// Puts off the build until toolBlueprint is called, then names the result after the title. Use
    /// this overload directly for a tool that is not a single component, such as the row of quality
    /// buttons.
    /// </summary>
    static BaseDebugToolProvider Tool(string category, string title, string[] scenes, Func<SceneObject> build) =>
        new() { category = category, scenes = scenes, toolBlueprint = () => build().Named(title) };

    /// <summary>
    /// Makes a new button and its ToolTab on each call. The content goes under the shared pages and
    /// not under the button, so the row of tabs keeps its own layout.
    /// </summary>
    static SceneObject Tab(SceneObject pages)
    {
        var button = new PushButton { TextSize = 32 };
        return button.In(Box.Across(84)).With(new ToolTab
        {
            tabButton = button, contentParent = pages, toolWrapper = Wrapper,
            contentTemplate = static () => new Column { Spacing = 16 }.In(Box.FromTop()).Scrolls(Box.Fill()),
        });
    }
}
