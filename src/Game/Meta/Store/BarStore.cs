/*
 * Builds the store page from sections, each a button in the head and a menu in the scrolling list.
 * Wake creates the sections first and then the layout that places them. From then on light and
 * scroll position drive each other: a button press glides the list to its section, and moving the
 * list by hand lights the section that has come into view. While a glide runs, _arrival keeps the
 * second path from overriding the first.
 */
using System.Numerics;
using Spindrift.Lobby;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>The store's page: all sections in one list, and above it a button for each. That of the visible section is lit.</summary>
public sealed class BarStore(ChestGroupPrizeView prizeView) : Component, IStoreSections
{
    /// <summary>
    /// The head's button bar ends at 138 + 132 = 270, so the list starts 6 units below it.
    /// </summary>
    const float ListTop = 276, AboveSection = 40, Gap = 50, GlideTime = 0.3f, PopStep = 0.04f;

    /// <summary>The height in the view, as a share from the top, at which a section counts as the visible one.</summary>
    const float Eye = 0.35f;

    static readonly Tones s_unlit = Tones.Neutral with { Text = Palette.Foam };

    readonly List<Section> _sections = [];
    Section _specials = null!, _gems = null!, _skipits = null!;
    /// <summary>
    /// The daily section stays null when no feature provides one, and _lit is null until a section
    /// is lit for the first time.
    /// </summary>
    Section? _daily, _lit;

    /// <summary>The time at which an automatic scroll ends. Until then the button of its target stays lit.</summary>
    double _arrival;

    public ScrollView StoreList { get; private set; } = null!;

    public void PressSpecialButton()
    {
        ScrollStoreTo(_specials);
        // Refreshes the ad offers of the cards that are still visible; purchase cards ignore the
        // call.
        foreach (var card in _specials.Menu.AllBelow<BarStoreSpecialCard>(inactive: false)) card.FillButton();
    }

    public void PressGemsButton() => ScrollStoreTo(_gems);

    /// <summary>Scrolls to the daily section, or to the specials if there is none, as they contain the other free offers.</summary>
    public void PressDailyButton() => ScrollStoreTo(_daily is { IsOpen: true } ? _daily : _specials);

    public void PressSkipitsButton() => ScrollStoreTo(_skipits);

    protected override void Wake()
    {
        // The order of these calls is the order of the menus and buttons, and FollowList relies on
        // it to find the visible section.
        _specials = AddSection("specials", Icons.Star, PressSpecialButton,
            Card(StoreSpecialType.COIN_X3),
            Pair(StoreSpecialType.COIN_X2, StoreSpecialType.REMOVE_ADS),
            Pair(StoreSpecialType.GEM_CHEST, StoreSpecialType.SKIN_CHEST));
        _gems = AddSection("gems", Icons.Gem, PressGemsButton,
            PackTiles.Gems(PurchasePlacements.Store), PackTiles.StarterKit(PurchasePlacements.Store));
        if (Resolver.Find<IStoreDailySection>() is { } daily)
        {
            _daily = AddSection("daily", Icons.Gift, PressDailyButton, Heading("store_daily_title"), daily.Build());
            // Shows or hides the menu and its button together as the provider gains or loses
            // content.
            this.Follow(() => _daily.IsOpen = daily.IsOpen).Value(() => daily.IsOpen);
        }
        _skipits = AddSection("skipits", Icons.Skipit, PressSkipitsButton,
            Heading("product_skip_tickets", "skip_tickets_text", LobbyFrame.Counter(GEM.Resources.AdsTicketResourceName)),
            PackTiles.Shelf(ShopProducts.SkipTicketPacks, PurchasePlacements.Store));
        // Needs all sections to exist, since it copies their menus and buttons into the page.
        Object.Add(Layout());
        MarkDaily();
    }

    /// <summary>
    /// Keeps the light of a section that was already chosen before this ran.
    /// </summary>
    protected override void Start() => Light(_lit ?? _specials);

    protected override void Enable()
    {
        // Counts just the tiles that pop in, so the delays have no gaps: the first starts at 0,
        // the third at 0.08 seconds.
        var shown = 0;
        // Screen heights count upwards, so a top at or below 0 means that the tile lies wholly
        // below the screen and needs no animation.
        foreach (var tile in StoreList.Content.AllBelow<TileFace>(inactive: false))
            if (tile.Object.Box!.OnScreen.Top > 0) tile.Object.PopIn(PopStep * shown++).From(0.92f);
    }

    /// <summary>Gives the texts of all section buttons the same size.</summary>
    protected override void LateUpdate()
    {
        // Starts at 1 so that texts are only ever made smaller. With fits of 1, 0.8 and 0.9, all
        // buttons get 0.8.
        var fit = 1f;
        foreach (var section in _sections) fit = MathF.Min(fit, section.Button.Fit);
        foreach (var section in _sections) section.Button.LargestFit = fit;
    }

    /// <summary>
    /// Without a note the heading is 84 units high instead of 176, as the note's line would start
    /// at 92.
    /// </summary>
    static SceneObject Heading(string key, string noteKey = "", params SceneObject[] beside) =>
        new("Heading", Box.Across(noteKey == "" ? 84 : 176))
        {
            Fonts.Display(68, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(40).At(0, 10, 720, 80).Key(key),
            Fonts.BodyLight(34).Tells().Shrinks(24).At(4, 92, 990, 96).Key(noteKey),
            new Row { Pack = Pack.End }.At(740, 16, 260, 68, beside),
        };

    SceneObject Card(StoreSpecialType type) => BarStoreSpecialCard.Build(type, prizeView);

    SceneObject Pair(StoreSpecialType left, StoreSpecialType right) => new Row { Spacing = 26 }.In(Box.Across(), Card(left), Card(right));

    /// <summary>
    /// Creates a button and its menu and registers them as a pair. The name also forms the text
    /// key, so "gems" needs the text "store_gems".
    /// </summary>
    Section AddSection(string name, string icon, Action pressed, params SceneObject[] lines)
    {
        var button = new PushButton { Icon = icon, Clicked = pressed, TextSize = 36, IconSize = 56, Lip = 8, Radius = 26, IsAside = true };
        button.In(Box.Across(100)).Named(name).Key($"store_{name}");
        _sections.Add(new(button, new Column { Spacing = Gap }.In(Box.Across(), lines).Named($"{name}Menu")));
        return _sections[^1];
    }

    SceneObject[] Layout()
    {
        var content = new Column { Spacing = Gap, Padding = new Insets(40, 34, 40, 84), Pack = Pack.Start }
            .In(Box.FromTop(), [.. _sections.Select(static section => section.Menu)]);
        StoreList = new ScrollView { Content = content, Moved = FollowList };
        return
        [
            StoreList.In(Box.Fill(top: ListTop, bottom: -BarWindowController.Bottom + 196), content),
            new SceneObject("Head", Edges.Upper())
            {
                Fonts.Display(84, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(50).At(40, 26, 480, 100).Key("tab_store"),
                new Row { Spacing = 26, Pack = Pack.End }
                    .At(520, 38, 524, 68, LobbyFrame.Counter(Currency.Coins), LobbyFrame.Counter(Currency.Gems)),
                new WellFace { Radius = 34 }.At(32, 138, 1016, 132, [.. _sections.Select(static section => section.Button.Object)])
                    .With(new Row { Spacing = 8, Padding = new Insets(14, 0, 14, 6) }),
            },
        ];
    }

    /// <summary>
    /// The badge needs both a daily section and a source that tells whether a pickup is available;
    /// without either there is none.
    /// </summary>
    void MarkDaily()
    {
        if (_daily is null || Resolver.Find<IDailyPickupAvailability>() is not { } pickup) return;
        var badge = new Badge();
        _daily.Button.Object.Add(badge.OnCorner());
        this.Follow(() => badge.Text = pickup.IsAvailable ? "!" : "").Event(show => pickup.Changed += show, show => pickup.Changed -= show);
    }

    void ScrollStoreTo(Section section)
    {
        // Set before the glide starts, so that FollowList already ignores its first movement.
        // Twice the glide time, 0.6 seconds, leaves a margin for the list to settle.
        _arrival = Time.UnscaledNow + 2 * GlideTime;
        StoreList.GlideTo(new Vector2(0, TopOf(section) - AboveSection), GlideTime);
        Light(section);
    }

    /// <summary>
    /// The distance from the top of the content down to the section, in layout units. Both tops
    /// move together while scrolling, so the result does not depend on the offset. With tops at
    /// 2000 and 1400 pixels and a scale of 2 it is 300.
    /// </summary>
    float TopOf(Section section) => (StoreList.Content.Box!.OnScreen.Top - section.Menu.Box!.OnScreen.Top) / Screen.Scale;

    void FollowList()
    {
        if (Time.UnscaledNow < _arrival) return;
        var offset = StoreList.Offset.Y;
        // The last sections never reach that height, so the end of the list counts as the last section.
        var eye = offset <= 0 ? 0 : offset >= StoreList.Furthest.Y - 1 ? float.MaxValue : offset + Eye * StoreList.Object.Box!.Size.Y;
        // The last open section that starts at or above the eye wins; the specials stand in if
        // none does. With an offset of 500 and a view 1200 high the eye is at 500 + 420 = 920, so
        // of sections starting at 34, 800 and 1500 the second is lit.
        var seen = _specials;
        foreach (var section in _sections)
            if (section.IsOpen && TopOf(section) <= eye) seen = section;
        // The list reports many movements, so the buttons are only touched when the section
        // changes.
        if (seen != _lit) Light(seen);
    }

    void Light(Section lit)
    {
        _lit = lit;
        foreach (var (button, _) in _sections)
        {
            button.Tones = button == lit.Button ? Tones.Second : s_unlit;
            // Switches off the face of the other buttons, so that only the lit one stands out from
            // the bar.
            button.Object.Get<ButtonFace>()?.Enabled = button == lit.Button;
        }
    }

    sealed record Section(PushButton Button, SceneObject Menu)
    {
        /// <summary>
        /// Reads the menu's state but sets both, which keeps a button from pointing to a hidden
        /// section. FollowList skips closed sections by this value.
        /// </summary>
        internal bool IsOpen { get => Menu.ActiveSelf; set => Menu.ActiveSelf = Button.Object.ActiveSelf = value; }
    }
}
