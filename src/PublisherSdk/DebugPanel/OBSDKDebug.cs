/*
 * Builds the debug panel from the TabConfig tree and shows one page of it at a time. Build lets
 * Add create the strips, tab buttons and pages, then adds the hidden root to the game, fills the
 * pages and opens the first one. Add files these objects by label in three dictionaries, which
 * OpenTab and PageOf search later. Labels must therefore be unique in the whole tree, as a
 * repeated one would replace the earlier entry. The panel stays hidden until SetDebugActive(true).
 */
namespace Spindrift.PublisherSdk;

/// <summary>The SDK's debug panel: tabs, their pages, and sections on those. It is built on first use.</summary>
public sealed partial class OBSDKDebug : Component, IBackReceiver
{
    /// <summary>The drawing order: above the loading screen, below the ads and forms that the panel opens.</summary>
    internal const int Order = 98;

    const float Width = 1000, TabHeight = 92, Gap = 12;

    sealed class Shared
    {
        public OBSDKDebug? Instance;
    }

    readonly Dictionary<string, SceneObject> _strips = [];
    readonly Dictionary<string, PushButton> _tabs = [];
    readonly Dictionary<string, Page> _pages = [];

    OBSDKDebug() { }

    /// <summary>
    /// The new panel is stored only after Build returns. Code that runs during Build must use the
    /// panel passed to it, because asking for Instance there would start another Build.
    /// </summary>
    public static OBSDKDebug Instance => Game.Shared<Shared>().Instance.Live() ?? (Game.Shared<Shared>().Instance = Build());

    /// <summary>The label of the tab whose page is shown.</summary>
    public string ActiveTab { get; private set; } = "None";

    public void SetDebugActive(bool isActive) => Object.ActiveSelf = isActive;

    /// <summary>Opens a tab. If it has sub-tabs, the first of them opens.</summary>
    public void OpenTab(string tabName)
    {
        // The path runs from the root to a page, and is empty for an unknown label.
        // "Configuration" gives Base, Configuration, Modules: both strips show, the Configuration
        // and Modules buttons are highlighted, and the page Modules opens.
        if (TabConfig.Root.PathTo(tabName) is not [.., var leaf] path)
        {
            Complain(tabName);
            return;
        }
        ActiveTab = leaf;
        foreach (var (label, strip) in _strips) strip.ActiveSelf = path.Contains(label);
        foreach (var (label, tab) in _tabs) tab.Tones = path.Contains(label) ? Tones.Primary : Tones.Neutral;
        foreach (var (label, page) in _pages) page.View.ActiveSelf = label == leaf;
    }

    /// <summary>Refreshes every element of the page, also those that do not refresh themselves.</summary>
    public void UpdateTab(string tabName)
    {
        foreach (var element in PageOf(tabName)?.Elements ?? []) element.Refresh();
    }

    bool IBackReceiver.Back()
    {
        SetDebugActive(false);
        return true;
    }

    /// <summary>
    /// Registered only while the panel is active, so a hidden panel does not react to the back key.
    /// </summary>
    protected override void Enable() => BackKey.Add(this);

    protected override void Disable() => BackKey.Remove(this);

    static OBSDKDebug Build()
    {
        var debug = new OBSDKDebug();
        // The height of 196 holds two rows of tabs, the groups and the tabs of one group. It ends
        // at 346, above the pages, which begin at 376.
        var (strips, pages) = (new Column { Spacing = Gap }.At(40, 150, Width, 2 * TabHeight + Gap), new SceneObject("Pages", Box.Fill()));
        debug.Add(TabConfig.Root, strips, pages);
        var root = new SceneObject("OrbiskDebug", Box.Fill())
        {
            new Canvas { Order = Order }, debug, new Image { Color = Palette.PanelBottom, TakesTouches = true }.In(Box.Fill()),
            new SceneObject("Frame", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                Fonts.Display(76, Palette.White).Lifted().Says("Orbisk SDK", TextAlign.Left).At(44, 30, 600, 100),
                Fonts.Number(40, Palette.MintHi).Says(align: TextAlign.Right).At(720, 30, 120, 100).With(new FpsCounter()),
                Fonts.BodyLight(30).Says("fps", TextAlign.Left).At(850, 32, 70, 100),
                new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = () => debug.SetDebugActive(false) }
                    .At(944, 32, 96, 96),
                strips, pages,
            },
        };
        (root.ActiveSelf, root.OutlivesScenes) = (false, true);
        Game.Current.Root.Add(root);
        // Needs the pages that Add has created, since lines for an unknown page are dropped.
        DebugPages.Fill(debug);
        // Until this call no strip or page has been switched off; it leaves just one page visible.
        debug.OpenTab("Modules");
        return debug;
    }

    static void Complain(string tab) => Orbisk.Logger.LogError($"No menu data for tab {tab}! Please check DebugConfig configuration");

    void Add(TabConfig tab, SceneObject strips, SceneObject pages)
    {
        if (tab.SubTabs.Length == 0)
        {
            var list = new Column { Spacing = 24 }.In(Box.FromTop());
            pages.Add((_pages[tab.Label] = new Page(list.Scrolls(Box.Fill(40, 376, 40, 30)), list)).View);
            return;
        }
        var strip = _strips[tab.Label] = new Row { Spacing = Gap }.In(Box.Across(TabHeight)).Named(tab.Label + "Panel");
        // Makes the buttons and the gaps between them fill Width exactly: five tabs get 1012 / 5 -
        // 12 = 190.4 each, and 5 * 190.4 + 4 * 12 = 1000.
        var width = (Width + Gap) / tab.SubTabs.Length - Gap;
        // Added before the sub-tabs are visited, so a group's strip comes below that of its
        // parent.
        strips.Add(strip);
        foreach (var sub in tab.SubTabs)
        {
            var button = _tabs[sub.Label] = new PushButton(sub.Label, () => OpenTab(sub.Label)) { TextSize = width < 240 ? 26 : 36 };
            strip.Add(button.In(Box.Of(width, TabHeight)).Named(sub.Label));
            Add(sub, strips, pages);
        }
    }

    Page? PageOf(string tab)
    {
        if (!_pages.TryGetValue(tab, out var page)) Complain(tab);
        return page;
    }

    /// <summary>
    /// View is the scrolling frame that OpenTab switches on and off; List is the column inside it
    /// that receives the sections.
    /// </summary>
    sealed record Page(SceneObject View, SceneObject List)
    {
        public readonly Dictionary<string, ContentSection> Sections = [];
        public readonly List<DebugElement> Elements = [];
    }
}
