/*
 * Turns tab presses and menu events into page changes, and keeps the lock and mark of each button
 * current. Build creates the controller and fills its buttons. Press either shows why a tab is
 * locked or calls Select, which moves the highlight and has BarWindowController swap the pages.
 * That object holds the current tab, the pages and the notices, so they are read from it each
 * time.
 */
namespace Spindrift.Lobby;

/// <summary>The row of tabs at the bottom of the lobby. Each return to the menu updates the locks and opens Home.</summary>
public sealed class BarController : Component
{
    sealed class Shared
    {
        public BarController? Instance;
    }

    /// <summary>
    /// Indexed by the numeric value of LobbyTab, so the entries must keep that order and cover each
    /// value; Build reads them by that index.
    /// </summary>
    static readonly (string Icon, string Key)[] s_tabs =
    [
        (Icons.TabCards, "tab_cards"), (Icons.TabWorkshop, "tab_workshop"), (Icons.TabHome, "tab_home"), (Icons.TabModes, "tab_modes"),
        (Icons.TabStore, "tab_store"),
    ];

    readonly BarWindowController _windows;
    readonly TabButton[] _buttons = new TabButton[s_tabs.Length];

    BarController(BarWindowController windows)
    {
        _windows = windows;
        this.Follow(ShowNotices).Value(() => windows.Notices);
    }

    public static BarController? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>The buttons of the tabs, in the order of <see cref="LobbyTab"/>.</summary>
    public IReadOnlyList<TabButton> TabButtons => _buttons;

    public TabButton this[LobbyTab tab] => _buttons[(int)tab];

    public static bool HasEvent(string eventName) => eventName is BehaviourEvents.StartGame or BehaviourEvents.GoToMenu;

    /// <summary>Opens a tab, or explains why it is locked.</summary>
    public void Press(LobbyTab tab)
    {
        if (tab == _windows.Current) return;
        if (WhyLocked(tab) is { } reason) this[tab].Object.Get<HintBubble>()!.Show(reason);
        else Select(tab);
    }

    public void PressBar_Powerups() => Press(LobbyTab.Cards);

    public void PressBar_CoreUpgrade() => Press(LobbyTab.Workshop);

    public void PressBar_MainMenu() => Press(LobbyTab.Home);

    public void PressBar_GameModes() => Press(LobbyTab.Modes);

    public void PressBar_Store() => Press(LobbyTab.Store);

    public void OpenCardsScreen() => PressBar_Powerups();

    public void OpenStoreDaily() => OpenStore()?.PressDailyButton();

    public void OpenStoreSpecials() => OpenStore()?.PressSpecialButton();

    public void OpenStoreGems() => OpenStore()?.PressGemsButton();

    public void CheckBarVisibility(string eventName)
    {
        if (!HasEvent(eventName)) return;
        if (_windows.Current != LobbyTab.Home) Select(LobbyTab.Home);
        // Select has already done this if the tab changed. With Home already open, this is what
        // updates the locks.
        ShowTabs();
        _windows.CheckCanUpgrade();
    }

    internal static SceneObject Build(BarWindowController windows)
    {
        const float Height = 196, First = 11, Step = 210.5f;
        var bar = new BarController(windows);
        var row = new SceneObject("Tabs", Box.Of(Screen.CanvasWidth, Height));
        foreach (var tab in Enum.GetValues<LobbyTab>())
        {
            var (icon, key) = s_tabs[(int)tab];
            var button = bar._buttons[(int)tab] = new TabButton(icon, "", () => bar.Press(tab)) { IsChosen = tab == LobbyTab.Home };
            // Buttons are 216 wide at steps of 210.5, so neighbours overlap by 5.5. Index 2 starts
            // at 11 + 421 = 432.
            row.Add(button.At(First + Step * (int)tab, 0, 216, Height).Named(tab.ToString()).Key(key).With(new HintBubble()));
        }
        return new TabBarFace().In(Box.FromBottom(Height), row).Named("Bar").With(bar).OnPanel(PanelItemLocation.Bottom, "Bar");
    }

    protected override void Wake() => Game.Shared<Shared>().Instance = this;

    protected override void Enable() => Resolver.Need<IGlobalStatesController>().OnBehaviourMenuElementsCalledAction += CheckBarVisibility;

    protected override void Start() => ShowTabs();

    protected override void Disable() => Resolver.Need<IGlobalStatesController>().OnBehaviourMenuElementsCalledAction -= CheckBarVisibility;

    /// <summary>
    /// A locked store only shows its hint, and PageOf stays null if the store was never opened;
    /// callers then skip the section.
    /// </summary>
    IStoreSections? OpenStore()
    {
        PressBar_Store();
        return _windows.PageOf(LobbyTab.Store)?.GetBelow<IStoreSections>(inactive: false);
    }

    /// <summary>
    /// Null means open. A tab without a page counts as closed, a page without a WhyLocked function
    /// as open.
    /// </summary>
    string? WhyLocked(LobbyTab tab) =>
        _windows.Pages.TryGetValue(tab, out var page) ? page.WhyLocked?.Invoke() : Loc.Get("tab_closed");

    void Select(LobbyTab tab)
    {
        // Must come before SetBarWindow, which overwrites Current; the button to take over from
        // could not be found afterwards.
        this[tab].TakeOver(this[_windows.Current]);
        this[tab].Object.SiblingIndex = 0;      // its block slides below the other icons
        _windows.SetBarWindow(tab);
        ShowTabs();
    }

    /// <summary>
    /// Locks are set before marks, because ShowNotices leaves a locked button blank.
    /// </summary>
    void ShowTabs()
    {
        for (var i = 0; i < _buttons.Length; i++) _buttons[i].IsLocked = WhyLocked((LobbyTab)i) != null;
        ShowNotices();
    }

    void ShowNotices()
    {
        var (all, rewards) = _windows.Notices;
        // Bit i belongs to button i. With all = 5 and rewards = 4, button 0 gets the dot, button 2
        // the "!", and the others nothing.
        for (var i = 0; i < _buttons.Length; i++)
            _buttons[i].Notice = (all >> i & 1) == 0 || _buttons[i].IsLocked ? "" : (rewards >> i & 1) != 0 ? "!" : Badge.Dot;
    }
}
