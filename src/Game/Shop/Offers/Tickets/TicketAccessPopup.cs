using Spindrift.Lobby;
using Spindrift.PlayerData;

namespace Spindrift.Shop;

/// <summary>Shown to a player who lacks the gems for tickets: where to get gems, and which other modes to play.</summary>
public sealed class TicketAccessPopup : UIDisplayWindow
{
    public enum Destination
    {
        Duel = 0,
        Infinite = 1,
        Dungeon = 2,
        TimeAttack = 3,
        Quests = 4,
    }

    const float MaxWaitForGemLanding = 3;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "TicketAccessPopup");

    /// <summary>Title and icon of each row, in the order of <see cref="Destination"/>.</summary>
    static readonly (string TitleKey, string Icon)[] s_looks =
    [
        ("modes_duel", Icons.Duel), ("modes_infinite", Icons.Infinity), ("modes_dungeon", Icons.Gate),
        ("modes_time_attack", Icons.Stopwatch), ("dq_title", Icons.Quests),
    ];

    sealed class Destinations : Dictionary<Destination, (Func<bool> IsAvailable, Action Open)>
    {
        /// <summary>Chosen after a run, and opened by the lobby.</summary>
        public Destination? Awaited;
    }

    sealed class Sources
    {
        public Func<SceneObject>? FreeGems;
    }

    readonly Label _title = Fonts.Display(76, Palette.White).Lifted().Says().Shrinks(36),
        _ticketName = Fonts.Action(46).Says(align: TextAlign.Left).Shrinks(28);
    readonly Icon _ticket = new();
    readonly SceneObject _sources = Fonts.BodyLight(38).Says().Shrinks(26).In(Box.Across(60)).Key("tickets_access_sources");
    readonly SceneObject[] _rows = [.. Enum.GetValues<Destination>().Select(RowOf)];
    readonly PurchaseButton _offer = new() { ProductName = ShopProducts.GemPacks[1], Placement = PurchasePlacements.TicketAccess };
    TicketMode _mode = TicketMode.Of(TicketShopKind.Duel);

    public static void Show(TicketShopKind kind) =>
        S.DI<IWindowsManager>()?.ShowWindow<TicketAccessPopup>(Link, popup => popup.Fill(TicketMode.Of(kind)));

    /// <summary>Adds a destination. Rows without one are not shown.</summary>
    /// <param name="isAvailable">Called in every frame while the window is open.</param>
    /// <param name="open">Opens the destination. All other windows have been told to close before.</param>
    public static void AddDestination(Destination destination, Func<bool> isAvailable, Action open) =>
        Game.Shared<Destinations>()[destination] = (isAvailable, open);

    /// <summary>Whether the lobby is about to open a destination, so that nothing else should open there.</summary>
    public static bool IsAwaited => Game.Shared<Destinations>().Awaited != null;

    public static bool IsAvailable(Destination destination) =>
        Game.Shared<Destinations>().TryGetValue(destination, out var known) && known.IsAvailable();

    /// <summary>Closes all windows and opens a destination. After a run, which ends with its last window, the lobby opens it.</summary>
    public static void Go(Destination destination)
    {
        var isInLobby = S.DI<LobbyIdleScenario>() != null;
        if (!isInLobby) Game.Shared<Destinations>().Awaited = destination;
        Resolver.Find<IOpenPopupsRegistry>()?.CloseAll();
        if (isInLobby) Open(destination);
    }

    /// <summary>Opens a destination over the open windows.</summary>
    public static void Open(Destination destination) => Game.Shared<Destinations>().GetValueOrDefault(destination).Open?.Invoke();

    /// <summary>Sets the store's tile with free gems, shown next to the pack on sale.</summary>
    public static void AddFreeGems(Func<SceneObject> tile) => Game.Shared<Sources>().FreeGems = tile;

    internal static void AddTo(LobbyLayers lobby) => lobby.AddStep(new Arrival(), LobbyTurn.Return);

    protected override SceneObject Layout()
    {
        _offer.Bought = Bought;
        return Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 50), spacing: 18,
        [
            new SceneObject("Title", Box.Across(100)) { _title.In(Box.Fill(left: 56, right: 56)) },
            new WellFace().In(Box.Across(150),
                _ticket.At(28, 20, 110, 110),
                _ticketName.At(162, 22, 400, 58),
                Fonts.Body(36, Palette.Foam).Says(align: TextAlign.Left).At(162, 80, 400, 48)
                    .Key("tickets_access_owned", () => _mode.Owned),
                new Row { Pack = Pack.End }.At(570, 41, 214, 68, LobbyFrame.Counter(Currency.Gems))),
            new Row { Spacing = 22, Padding = new Insets(0, 12, 0, 22) }.In(Box.Across(), GemTiles()),
            _sources,
            .. _rows,
        ]).Closable(HideWindow);
    }

    protected override void Wake() => this.Follow(ShowRows).Value(OfferedRows);

    static SceneObject RowOf(Destination destination)
    {
        var (titleKey, icon) = s_looks[(int)destination];
        return new RowFace().In(Box.Across(124),
            new Icon(icon).At(24, 22, 80, 80),
            Panels.Word(end: 250).Key(titleKey),
            new PushButton { Tones = Tones.Second, Clicked = () => Go(destination) }.In(Box.On(1, 0.5f, 200, 84, x: -124, y: 4))
                .Key("tickets_access_go")).Named(destination.ToString());
    }

    SceneObject[] GemTiles() => Game.Shared<Sources>().FreeGems is { } free ? [GemPack(), free()] : [GemPack()];

    SceneObject GemPack() => new TileFace().In(Box.Of(300, 232),
        new Row { Spacing = 10 }.At(0, 18, 300, 86,
            new Icon(Icons.Gem).In(Box.Of(76, 76)),
            Fonts.Number(68, Palette.White).Lifted().Says($"{_offer.Product?.AmountOf(Currency.Gems)}").In(Box.Fit())),
        new PushButton { TextSize = 48 }.At(26, 116, 248, 92).With(_offer));

    void Fill(TicketMode mode)
    {
        (_mode, _ticket.Name, _ticketName.Text) = (mode, mode.Icon, Loc.Get(mode.NameKey));
        _title.Text = Loc.Format("tickets_access_title", Loc.Get(s_looks[(int)mode.Destination].TitleKey));
    }

    /// <summary>The available rows, one bit each.</summary>
    int OfferedRows()
    {
        var rows = 0;
        for (var i = 0; i < _rows.Length; i++)
            if ((Destination)i != _mode.Destination && IsAvailable((Destination)i)) rows |= 1 << i;
        return rows;
    }

    void ShowRows()
    {
        var offered = OfferedRows();
        _sources.ActiveSelf = offered != 0;
        for (var i = 0; i < _rows.Length; i++) _rows[i].ActiveSelf = (offered & 1 << i) != 0;
    }

    void Bought(BuyResult result)
    {
        _offer.IsOffered = false;
        if (IsOn) Run(CloseAtFirstGem());
    }

    IEnumerator CloseAtFirstGem()
    {
        var gems = Resolver.Find<IUIFreezeResourceController>()?.GetRepresentation(Currency.Gems);
        var end = Time.UnscaledNow + MaxWaitForGemLanding;
        do yield return null;
        while (gems is { IsFreezed: true } && Time.UnscaledNow < end);
        HideWindow();
    }

    /// <summary>Opens what the player chose before the lobby was there.</summary>
    sealed class Arrival : AbstractScenarioItem
    {
        public override bool CheckCondition() => IsAwaited;

        public override void Execute()
        {
            var destinations = Game.Shared<Destinations>();
            (var chosen, destinations.Awaited) = (destinations.Awaited, null);
            if (chosen is { } destination && IsAvailable(destination)) Open(destination);
            FinishExecute();
        }
    }
}
