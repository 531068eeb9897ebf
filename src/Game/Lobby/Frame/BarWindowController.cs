using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>The pages of the tabs. One is open at a time. Each is built when first opened, and inactive while another is shown.</summary>
public sealed class BarWindowController : Component
{
    public const int DEFAULT_WINDOW_ID = (int)LobbyTab.Home;

    /// <summary>The heights of the header and of the tab bar, between which the pages lie.</summary>
    internal const float Top = 120, Bottom = 232;

    /// <summary>How a page appears: distance, and first opacity, which keeps the screen from being empty.</summary>
    const float Rise = 50, LeastSeen = 0.3f;

    sealed class Shared
    {
        public BarWindowController? Instance;
    }

    readonly LobbyLayers _lobby;
    readonly SceneObject[] _header;
    readonly bool[] _headerWasActive;
    readonly Dictionary<LobbyTab, (SceneObject Window, CanvasGroup Group)> _windows = [];
    readonly List<TabNotice> _notices;
    readonly ParticleSystem _sparks = HudScene.PurchaseSparks();
    readonly CoinPacks _packs = Resolver.Need<CoinPacks>();

    /// <param name="header">Parts of the header that are hidden while the store is open.</param>
    internal BarWindowController(LobbyLayers lobby, params SceneObject[] header)
    {
        (_lobby, _header, _headerWasActive) = (lobby, header, new bool[header.Length]);
        _notices = lobby.Flow.AllBelow<TabNotice>(inactive: true);
        _sparks.IsUnscaled = true;
        lobby.Guide.Add(_sparks.In(Box.Of(0, 0)));
        Window(LobbyTab.Home);
    }

    public event Action CoinPacksChanged
    {
        add => _packs.Changed += value;
        remove => _packs.Changed -= value;
    }

    public static BarWindowController? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>The factor of the coin packs that the player owns: 1, 2, 3 or 6. Can be read in every scene.</summary>
    public static int PurchasedCoinMultiplier => CoinIncome.Multiplier;

    public LobbyTab Current { get; private set; } = LobbyTab.Home;

    public int CurrentWindowID => (int)Current;

    public BarWindowMainMenu MainMenu => PageOf(LobbyTab.Home)!.GetBelow<BarWindowMainMenu>(inactive: true)!;

    public bool coinX2 => _packs.CoinX2;

    public bool coinX3 => _packs.CoinX3;

    internal IReadOnlyDictionary<LobbyTab, LobbyPage> Pages => _lobby.Pages;

    /// <summary>Tabs where something waits, and those where it is a reward: one bit for each <see cref="LobbyTab"/>.</summary>
    internal (int All, int Rewards) Notices
    {
        get
        {
            var (all, rewards) = (0, 0);
            foreach (var notice in _notices)
            {
                var tab = 1 << (int)notice.Tab;
                if (notice.IsRaised) all |= tab;
                if (notice is { IsRaised: true, IsReward: true }) rewards |= tab;
            }
            return (all, rewards);
        }
    }

    /// <summary>The page of a tab; null until the tab has been opened.</summary>
    public SceneObject? PageOf(LobbyTab tab) => _windows.GetValueOrDefault(tab).Window;

    /// <summary>Shows the player's current chapter. Called when the player's level changes while the lobby is open.</summary>
    public void RefreshChapterFields() => MainMenu.RefreshChapterFields();

    public void SetCoinPackBought(StoreSpecialType type) => _packs.SetBought(type);

    /// <summary>Updates the marks on the tabs after cards have changed. The page of the cards updates itself.</summary>
    public void UpdateCards() => AskNotices();

    /// <summary>Updates the marks on all tabs.</summary>
    public void CheckCanUpgrade() => AskNotices();

    /// <summary>Plays the sparks of a purchase at the centre of an object.</summary>
    public void PlayVFX(SceneObject at)
    {
        var layer = _sparks.Object.Parent!.Box!;
        if (layer.FromScreen(at.Box!.OnScreen.Centre) is not { } place) return;
        _sparks.Object.Box!.Place = place - layer.Rect.Centre;
        _sparks.Play();
    }

    internal void SetBarWindow(LobbyTab tab)
    {
        var before = Current;
        Current = tab;
        PageOf(before)!.ActiveSelf = false;
        if (tab == LobbyTab.Store || before == LobbyTab.Store) ShowLobbyHeader(tab != LobbyTab.Store);
        _lobby.Sides.ActiveSelf = tab == LobbyTab.Home;
        if (tab == LobbyTab.Home) _lobby.Sides.Get<CanvasGroup>()!.Fade(true).From(0);
        var (window, group) = Window(tab);
        window.CancelTweens();
        group.BlocksTouches = false;
        window.ActiveSelf = true;
        var place = BoxOf(tab).Place;
        window.Count(0, 1, TabButton.MoveTime, Show).Ease(Ease.CubicOut).Unscaled().Then(() => group.BlocksTouches = true);
        Show(0);
        if (tab == LobbyTab.Store) StoreFlag.NoteVisit();
        AskNotices();

        void Show(float shown) => (group.Alpha, window.Box!.Place) =
            (float.Lerp(LeastSeen, 1, shown), place - new Vector2(0, Rise * (1 - shown)));
    }

    protected override void Wake() => Game.Shared<Shared>().Instance = this;

    static Box BoxOf(LobbyTab tab) => new()
    {
        AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1),
        OffsetMin = new(-Screen.CanvasWidth / 2, Bottom), OffsetMax = new(Screen.CanvasWidth / 2, tab == LobbyTab.Store ? 0 : -Top),
    };

    (SceneObject, CanvasGroup) Window(LobbyTab tab)
    {
        if (_windows.TryGetValue(tab, out var built)) return built;
        var group = new CanvasGroup();
        var window = new SceneObject(tab.ToString(), BoxOf(tab)) { group };
        _windows[tab] = (window, group);
        _lobby.Tabs.Add(window);
        try
        {
            window.Add(Pages[tab].Build());
        }
        catch (Exception e)
        {
            Log.Exception(e);       // The tab stays empty, and the others can still be opened.
        }
        return (window, group);
    }

    void ShowLobbyHeader(bool show)
    {
        for (var i = 0; i < _header.Length; i++)
        {
            if (!show) _headerWasActive[i] = _header[i].ActiveSelf;
            _header[i].ActiveSelf = show && _headerWasActive[i];
        }
    }

    void AskNotices()
    {
        foreach (var notice in _notices) notice.Follows.Refresh();
    }
}
